namespace NewVelk;

/// <summary>The layers of the game's objects; a layer's number is its place here.</summary>
public static class GameLayers
{
    public static readonly string[] Names =
    [
        "Default", "Effects", "IgnoreCasts", "Backdrop", "Cue", "UI",
        "Scenes1", "Scenes4", "Scenes6", "GamePlayer1", "GamePlayer2",
        "GameNPC1", // balls
        "GameNPC2", // cushions and edges of a table
        "GameNPC3", // where the cue ball may lie for a break
        "Enemy1",   // the cue ball while it is carried
        "Enemy2",   // pockets
        "Enemy5",   // where the cue ball may be placed
    ];

    public static int Number(string name) => Array.IndexOf(Names, name) is >= 0 and var number
        ? number
        : throw new ArgumentException($"There is no layer '{name}'.");
}

/// <summary>The layers in which things are drawn, the lowest first; a layer's number is its place here.</summary>
public static class GameSortingLayers
{
    public static readonly string[] Names =
        ["Default", "UIMain", "UIWindow", "UIPopup", "UITip", "UIAlert", "UIStory", "UIMessage", "Loading", "Top"];
}
