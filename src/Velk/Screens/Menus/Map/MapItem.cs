namespace NewVelk;

/// <summary>A room of the level map: whichever number it has at the moment, it stands there and shows the levels of that one.</summary>
public sealed class MapItem : Behaviour
{
    /// <summary>The number of a room that shows nothing.</summary>
    private const int None = -5;

    private readonly List<LevelItem> levelItems = [];

    /// <summary>How many of its first children are levels.</summary>
    public int itemCount { get; set; } = 10;

    /// <summary>The room's number, counted from 0 at the foot of the map; negative for none.</summary>
    public int firstLevel { get; private set; } = None;

    /// <summary>Where in the world one of its levels stands while this is the room of a number.</summary>
    /// <param name="place">From 0 on.</param>
    /// <param name="height">How high rooms are.</param>
    public float HeightOf(int section, int place, float height) =>
        Transform.Parent!.Position.Y + (section + 0.5f) * height + levelItems[place].Transform.Position.Y - Transform.Position.Y;

    /// <summary>Makes it the room of a number.</summary>
    /// <param name="height">How high rooms are.</param>
    public void DisplacementY(int section, float height)
    {
        Transform.LocalPosition = Transform.LocalPosition with { Y = (section + 0.5f) * height };
        if (section == firstLevel) return;
        firstLevel = section;
        ShowLevels();
    }

    /// <summary>Shows the player's progress anew.</summary>
    public void Refresh()
    {
        List<LevelData> levels = PlayerControl.I.GetLevelData();
        for (int i = 0; i < levelItems.Count; i++)
            if (levelItems[i].Object.Active) levelItems[i].OnInitial(levels[firstLevel * itemCount + i]);
    }

    protected override void OnWake()
    {
        for (int i = 0; i < itemCount; i++) levelItems.Add(Transform.Children[i].Object.Need<LevelItem>());
    }

    protected override void OnDisable() => firstLevel = None;

    private void ShowLevels()
    {
        List<LevelData> levels = PlayerControl.I.GetLevelData();
        for (int i = 0; i < levelItems.Count; i++)
        {
            int at = firstLevel * itemCount + i;
            bool exists = at >= 0 && at < levels.Count;
            levelItems[i].Object.Active = exists;
            if (exists) levelItems[i].OnInitial(levels[at]);
            else levelItems[i].ShowRoad(isDark: at >= 0); // below the first level the player has come in
        }
    }
}
