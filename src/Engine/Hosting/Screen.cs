using System.Numerics;

namespace Engine;

/// <summary>The phone's screen, which is all the game sees of the window: 1080 wide and as tall as the window's shape asks.</summary>
public sealed class Screen
{
    private Vector2 size;

    internal Screen(Vector2 size) => (this.size, SafeArea) = (size, Rect.Between(Vector2.Zero, size));

    public float Width => size.X;
    public float Height => size.Y;

    public Vector2 Size
    {
        get => size;
        set
        {
            if (!(value is { X: > 0, Y: > 0 })) throw new ArgumentException($"A screen cannot be {value} large.");
            if (size == value) return;
            size = value;
            SafeArea = Rect.Between(Vector2.Zero, value);
            try
            {
                Resized?.Invoke();
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }

    /// <summary>What no notch covers.</summary>
    public Rect SafeArea { get; set; }

    /// <summary>How many of the window's pixels a unit of the screen has: text and edges are made for it.</summary>
    public float PixelsPerUnit { get; set; } = 1;

    public float Dpi { get; set; } = 96;

    /// <summary>Frames a second that the game asks for; the window comes as near as the display lets it.</summary>
    public int FrameRate { get; set; } = 60;

    /// <summary>Whether the display stays lit although nobody touches anything.</summary>
    public bool StaysAwake { get; set; }

    public event Action? Resized;
}
