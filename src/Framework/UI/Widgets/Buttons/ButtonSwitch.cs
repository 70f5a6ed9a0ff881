using Engine.UI;

namespace GameFramework;

internal static class ButtonSwitch
{
    /// <summary>Whether the button or other widget on the same object is switched on, whatever the groups above it say; null without one.</summary>
    public static bool? IsInteractable(this Component component) => (component.Get<Button>() ?? component.Get<Selectable>())?.Interactable;
}
