using GameFramework;

namespace NewVelk.PlayFunc;

/// <summary>Holds the rules under which a table is played; there are none yet.</summary>
public sealed class PlayFuncControl : ControlBase<PlayFuncControl>;
