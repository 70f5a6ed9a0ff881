namespace GameFramework;

/// <summary>Where a build is sold.</summary>
public enum EReleasePlatform { None, RPAndroid, RPGoogle, RPIOS, RPWebGL, RPWebGL_WX, RPWebGL_DY }
