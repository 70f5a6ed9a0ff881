namespace GameFramework;

/// <summary>Reads configuration tables.</summary>
public static class ConfigRead
{
    private static readonly PerGame<bool> isUserJsonUtility = new();

    public static ref bool IsUserJsonUtility => ref isUserJsonUtility.Value;
}
