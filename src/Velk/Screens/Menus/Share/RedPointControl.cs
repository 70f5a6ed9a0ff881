using GameFramework;

namespace NewVelk;

/// <summary>For marks of any kind; no part of the game has one of these.</summary>
public sealed class RedPointControl : ControlBase<RedPointControl>;
