namespace Velk.Tests.Game;

/// <summary>
/// Languages that are set differently, on both shapes of screen. With PICTURES=/some/folder in the environment pictures of them
/// all are saved there; else one look is enough to see that every screen opens.
/// </summary>
public sealed class Looks : TheoryData<string, int>
{
    public Looks()
    {
        foreach (string culture in (string[])["en", "de", "zh-CN"])
            foreach (int height in (int[])[1920, 2400])
                if (Folder != null || Count == 0) Add(culture, height);
    }

    /// <summary>Where pictures are wanted.</summary>
    public static string? Folder => Environment.GetEnvironmentVariable("PICTURES") is { Length: > 0 } folder ? folder : null;
}
