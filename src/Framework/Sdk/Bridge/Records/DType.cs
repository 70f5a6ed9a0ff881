namespace Velk.Sdk;

/// <summary>The kinds of addresses: of the released game, for tests, and for tests of what is released.</summary>
public enum DType { RD = 1, TD = 2, RTD = 3 }
