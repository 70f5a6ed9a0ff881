using Engine.UI;

namespace NewVelk;

/// <summary>A switch for a bool of a menu. It follows when the game changes that.</summary>
public sealed class DebugToggle : Toggle
{
    private DebugMember? member;
    private string caption = "";

    internal void Bind(DebugMember field)
    {
        member = field;
        caption = field.Mark<DebugFieldAttribute>()!.FieldName is { Length: > 0 } name ? name : field.Name;
        Object.GetBelow<Label>(includeInactive: true)!.Text = caption;
        OnFrame();
    }

    protected override void OnWake() => Changed.Add(Write);

    protected override void OnFrame() => IsOn = member?.Read() is true;

    private void Write(bool isOn)
    {
        if (member == null || member.Read() is true == isOn) return; // it only follows
        Log.Info($"Debug Settings---{caption} toggle pressed");
        member.Write(isOn);
    }
}
