namespace Velk.Sdk;

/// <summary>How the bundles of a game are delivered: with the program, or by the store.</summary>
public enum GPAssetPackType { Disable, InstallTime, FastFollow, Ondemand }
