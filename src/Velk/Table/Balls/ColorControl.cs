namespace NewVelk;

/// <summary>The colours of the balls.</summary>
public static class ColorControl
{
    private static readonly Color[] Colors =
        Array.ConvertAll(["F5AB00", "0849C6", "DE0808", "630C63", "EF4D00", "007521", "6B2000", "000000"], static hex => Color.Hex(hex));

    /// <summary>Those from 9 to 15 repeat the first seven; the cue ball is white.</summary>
    public static Color GetColorOfBall(int ballNum) => ballNum is >= 1 and <= 15 ? Colors[(ballNum - 1) % 8] : Color.White;
}
