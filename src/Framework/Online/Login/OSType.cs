namespace Velk.Sdk;

/// <summary>Systems as the server calls them.</summary>
public enum OSType { Android, IOS, Editor, Other }
