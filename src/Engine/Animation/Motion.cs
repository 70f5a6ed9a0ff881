namespace Engine.Animation;

public static class Motion
{
    /// <summary>Recipes and clips are written in seconds of the player's watch; the game's clock runs at this pace when they are played.</summary>
    public const float GameSecondsPerSecond = 2;
}
