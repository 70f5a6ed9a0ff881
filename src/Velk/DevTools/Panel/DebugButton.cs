using Engine.UI;

namespace NewVelk;

/// <summary>A button of the panel, which serves one page after another.</summary>
public sealed class DebugButton : Button
{
    internal void Bind(string caption, Action onClick)
    {
        Object.GetBelow<Label>(includeInactive: true)!.Text = caption;
        Clicked.Clear();
        Clicked.Add(onClick);
    }

    /// <summary>Calls a method of a menu.</summary>
    internal void Bind(DebugMember method)
    {
        string caption = method.Mark<DebugMethodAttribute>()!.ButtonName is { Length: > 0 } name ? name : method.Name;
        Bind(caption, () =>
        {
            Log.Info($"Debug Settings---{caption} button pressed");
            method.Invoke();
        });
    }
}
