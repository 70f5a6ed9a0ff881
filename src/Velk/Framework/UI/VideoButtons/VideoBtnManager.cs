namespace GameFramework;

/// <summary>The table of the buttons that play rewarded videos.</summary>
public static class VideoBtnManager
{
    private static readonly PerGame<Dictionary<int, VideoBtnData>> rows = new(static () => []);

    /// <summary>Takes the table over; it is not read again.</summary>
    public static void SetVideoBtnData(Dictionary<int, VideoBtnData> table) => rows.Value = table;

    /// <summary>Lets the table be read again.</summary>
    public static void ResetVideoBtnData() { }
}
