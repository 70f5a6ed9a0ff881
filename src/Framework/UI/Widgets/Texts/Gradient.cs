namespace GameFramework;

/// <summary>Colours that pass one into the next, from time 0 to 1, and how opaque they are.</summary>
public sealed class Gradient
{
    public record struct ColorKey(Color Color, float Time);

    public record struct AlphaKey(float Alpha, float Time);

    /// <summary>The earliest first.</summary>
    public List<ColorKey> colorKeys { get; set; } = [new(Color.White, 0)];

    /// <inheritdoc cref="colorKeys"/>
    public List<AlphaKey> alphaKeys { get; set; } = [new(1, 0)];

    public Color Evaluate(float time)
    {
        Color color = Between(colorKeys, static key => key.Time, static key => key.Color, Color.Lerp, time);
        return color.WithAlpha(Between(alphaKeys, static key => key.Time, static key => key.Alpha, float.Lerp, time));
    }

    private static TValue Between<TKey, TValue>(
        List<TKey> keys, Func<TKey, float> timeOf, Func<TKey, TValue> valueOf, Func<TValue, TValue, float, TValue> lerp, float time)
    {
        int next = 0;
        while (next < keys.Count && timeOf(keys[next]) <= time) next++;
        if (next == 0 || next == keys.Count) return valueOf(keys[Math.Max(0, next - 1)]);
        (TKey before, TKey after) = (keys[next - 1], keys[next]);
        return lerp(valueOf(before), valueOf(after), (time - timeOf(before)) / (timeOf(after) - timeOf(before)));
    }
}
