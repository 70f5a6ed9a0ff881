namespace GameFramework;

/// <summary>The game's own: it reports what its row says.</summary>
/// <inheritdoc/>
public class UIVideoBtnCustom : VideoButton;
