namespace GameFramework;

/// <summary>A limited event of the game and how far the player is in it.</summary>
public sealed class Activity(string id, string name, string stage, int progress, int goal)
{
    public string Id { get; } = id;
    public string Name { get; } = name;
    public string Stage { get; } = stage;
    public int Progress { get; set; } = progress;
    public int Goal { get; set; } = goal;
}

/// <summary>Holds the activity that the player is in.</summary>
public static class ActivityManager
{
    private static readonly PerGame<Activity?> current = new();

    public static Activity? Current => current.Value;

    public static void EnterActivity(string id, string name, string stage, int progress, int goal) =>
        EnterActivity(new Activity(id, name, stage, progress, goal));

    public static void EnterActivity(Activity activity) => current.Value = activity;

    public static void ChangeProgress(int progress, int goal)
    {
        if (Current == null) CLog.Log("Activity:请先进入某个活动");
        else (Current.Progress, Current.Goal) = (progress, goal);
    }
}
