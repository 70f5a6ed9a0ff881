namespace Velk.Sdk;

/// <summary>For whom a version of the mini-game is.</summary>
public enum WXEnvVersion { develop, trial, release }
