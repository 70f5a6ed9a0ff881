namespace NewVelk;

/// <summary>The colours of the balls; all are white so far.</summary>
public static class ColorControl
{
    public static Color GetColorOfBall(int ballNum) => Color.White;
}
