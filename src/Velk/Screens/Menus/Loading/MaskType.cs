namespace NewVelk;

/// <summary>How the mask over the whole screen looks.</summary>
public enum MaskType { Black, Gray, Transparent }
