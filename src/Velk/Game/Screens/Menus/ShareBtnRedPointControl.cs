using GameFramework;

namespace NewVelk;

/// <summary>The mark on the button for sharing; it has none yet.</summary>
public sealed class ShareBtnRedPointControl : ControlBase<ShareBtnRedPointControl>;
