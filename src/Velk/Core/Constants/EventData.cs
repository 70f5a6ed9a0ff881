namespace NewVelk;

/// <summary>Names of things that the player is to be shown once: see <see cref="PlayerControl.AddEvent"/>.</summary>
public static class EventData
{
    /// <summary>Eat-ball levels have opened.</summary>
    public const string CuttingPageEBGuide = "CuttingPageEBGuide";

    /// <summary>Matches have opened.</summary>
    public const string CuttingPage8BGuide = "CuttingPage8BGuide";
}
