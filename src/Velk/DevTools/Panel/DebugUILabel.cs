using Engine.UI;

namespace NewVelk;

/// <summary>A line of a page that shows what a member of the menu holds now, or a text.</summary>
public sealed class DebugUILabel : Label
{
    private DebugMember? member;
    private string caption = "";

    internal void Bind(DebugMember shown)
    {
        (member, caption) = (shown, shown.Mark<DebugLabelAttribute>()!.LabelName);
        OnFrame();
    }

    internal void Bind(string text) => (member, Text) = (null, text);

    protected override void OnFrame()
    {
        if (member != null) Text = $"{caption} :[{member.Read() ?? "null"}]";
    }
}
