namespace GameFramework;

/// <summary>An effect among widgets.</summary>
/// <inheritdoc/>
public sealed class UIEffect(EffectData config, Vector3 position, Vector3 rotation, Transform? parent, bool autoSorting)
    : BaseEffect(config, position, rotation, parent, autoSorting);
