using GameFramework;

namespace NewVelk;

/// <summary>The panel for sharing; there is none yet.</summary>
public sealed class SharePanelControl : ControlBase<SharePanelControl>;
