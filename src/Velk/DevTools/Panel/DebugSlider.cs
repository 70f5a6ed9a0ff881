using System.Globalization;
using Engine.UI;

namespace NewVelk;

/// <summary>
/// A slider for a number of a menu, with a button at each side for one more or less. It follows when the game changes the number.
/// </summary>
public sealed class DebugSlider : Slider
{
    private DebugMember? member;
    private float shown;
    private bool isFollowing;

    /// <summary>Shows what it is called, and its value.</summary>
    public Label? Text { get; set; }

    public Button? Less { get; set; }

    public Button? More { get; set; }

    internal void Bind(DebugMember field)
    {
        DebugFieldAttribute mark = field.Mark<DebugFieldAttribute>()!;
        member = field;
        isFollowing = true;
        (HasWholeNumbers, Min, Max) = (field.Type == typeof(int), mark.StartF, mark.EndF);
        Layout.SizeDelta = Layout.SizeDelta with { X = mark.Size };
        Follow();
    }

    protected override void OnWake()
    {
        Changed.Add(Write);
        Less?.Clicked.Add(() => Value--);
        More?.Clicked.Add(() => Value++);
    }

    protected override void OnFrame()
    {
        if (Number != shown) Follow();
    }

    private float Number => Convert.ToSingle(member?.Read(), CultureInfo.InvariantCulture);

    private void Follow()
    {
        isFollowing = true;
        Value = shown = Number;
        isFollowing = false;
        string capitals = string.Concat(member!.Name.Where(char.IsUpper));
        if (Text != null) Text.Text = string.Create(CultureInfo.InvariantCulture, $"{capitals}: {shown:0.00}");
    }

    private void Write(float value)
    {
        if (isFollowing) return;
        Log.Info($"Debug Settings---{Text?.Text} slider change");
        member!.Write(HasWholeNumbers ? (object)(int)value : value);
        Follow();
    }
}
