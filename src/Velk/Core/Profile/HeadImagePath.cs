namespace NewVelk;

public static class HeadImagePath
{
    /// <summary>Where the player's picture lies below the folder of his data.</summary>
    public const string headImageName = "/HeadImage.png";
}
