using System.Globalization;
using System.Numerics;
using Engine.UI;
using GameFramework;

namespace NewVelk;

/// <summary>A page of the debugger, which may be longer than the window and keeps its place while another one shows.</summary>
public abstract class ScrollableDebuggerWindowBase : IDebuggerWindow
{
    /// <summary>The width of the names in <see cref="DrawRow"/>.</summary>
    private const float TitleWidth = 240;

    private static readonly string[] Units = ["KB", "MB", "GB", "TB", "PB", "EB"];

    protected static Gui Gui => DebuggerSystem.I!.Gui;

    /// <summary>False for a page that fills the window and scrolls its parts by itself.</summary>
    protected virtual bool Scrolls => true;

    public virtual void Initialize(object[] args) { }

    public virtual void Shutdown() { }

    public virtual void OnEnter() { }

    public virtual void OnLeave() { }

    public virtual void OnUpdate(float elapse, float realElapse) { }

    public void OnDraw()
    {
        if (!Scrolls) DrawScrollableContent();
        else
            using (Gui.Scroll(this)) DrawScrollableContent();
    }

    protected abstract void DrawScrollableContent();

    protected static void DrawRow(string title, string content)
    {
        using var row = Gui.Row();
        Gui.Label($"<color=#A9C4C6>{title}</color>", TitleWidth);
        Gui.Label(content);
    }

    /// <summary>A count of bytes in the largest unit of which it has at least one.</summary>
    protected internal static string FormatByteSize(long bytes)
    {
        if (bytes < 1024) return $"{bytes} Bytes";
        int unit = BitOperations.Log2((ulong)bytes) / 10;
        return string.Create(CultureInfo.InvariantCulture, $"{MathF.ScaleB(bytes, -10 * unit):F2} {Units[unit - 1]}");
    }
}
