using Engine.UI;

namespace NewVelk;

/// <summary>A switch for a bool of a menu. It follows when the game changes that.</summary>
public sealed class DebugToggle : Toggle
{
    private DebugMember? member;

    internal void Bind(DebugMember field)
    {
        member = field;
        string caption = field.Mark<DebugFieldAttribute>()!.FieldName is { Length: > 0 } name ? name : field.Name;
        Object.GetBelow<Label>(includeInactive: true)!.Text = caption;
        OnFrame();
    }

    protected override void OnWake() => Changed.Add(Write);

    protected override void OnFrame() => IsOn = member?.Read() is true;

    private void Write(bool isOn)
    {
        if (member == null || member.Read() is true == isOn) return; // the member has changed, not the tester's mind
        Log.Info($"Debug Settings---{Object.GetBelow<Label>()?.Text} toggle pressed");
        member.Write(isOn);
    }
}
