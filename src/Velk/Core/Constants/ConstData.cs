namespace NewVelk;

/// <summary>The numbers and names on which the whole game agrees, and the mode that is being played.</summary>
public static class ConstData
{
    public const int MaxAttrLv = 100;

    /// <summary>A normal level's number is its id less this.</summary>
    public const int NormalLevelStartNum = 1000;

    /// <summary>An eat-ball level's number is its id less this.</summary>
    public const int EBLevelStartNum = 10000;

    /// <summary>Radius of the balls in normal levels.</summary>
    public const float LevelModelBall = 0.2f;

    /// <summary>Radius of the balls in an eight-ball match.</summary>
    public const float Radius_8Ball = 0.175f;

    /// <summary>How far apart the rows of the rack lie, in radii. The rack's places were measured with this value.</summary>
    public const float Sqrt3 = 1.7315f;

    public const int MaxHitPower = 1;

    public const string ShareUrl = "ShareLink1";

    /// <summary>A ball's template has this name with the number behind it.</summary>
    public const string BallPrefix = "Mirobek_taiqiu_";

    // Achievements: passing levels, clearing in one run, unlocking cues, coming back after a loss.
    public const string Muggle = "velk-level-first-1", Prentice = "velk-levels-0010-1", RisingStar = "velk-levels-0030-1",
        ModestSuccess = "velk-levels-0060-1", TableMaster = "velk-levels-0100-1";
    public const string BallHunter = "velk-combos-0001-1", BallKiller = "velk-combos-0010-1", MasterKiller = "velk-combos-0030-1",
        TableTalent = "velk-combos-0060-1", TableDominator = "velk-combos-0100-1";
    public const string JuniorCollector = "velk-unlocks-002-1", AmateurCollector = "velk-unlocks-006-1",
        ExpertCollector = "velk-unlocks-012-1";
    public const string Revenger = "velk-revives-001-1", Tenacious = "velk-revives-010-1", Dauntless = "velk-revives-030-1";

    public static readonly int PlaneLayer = GameLayers.Number("Scenes1");
    public static readonly int HandleLayer = GameLayers.Number("GamePlayer1");
    public static readonly int StandLayer = GameLayers.Number("GamePlayer2");
    public static readonly int KaiganLayer = GameLayers.Number("GameNPC3");
    public static readonly int FreeBallLayer = GameLayers.Number("Enemy5");
    public static readonly int BallLayer = GameLayers.Number("GameNPC1");
    public static readonly int TableLayer = GameLayers.Number("GameNPC2");
    public static readonly int TableHoleLayer = GameLayers.Number("Enemy2");

    private static readonly PerGame<GameMode> Mode = new();
    private static readonly PerGame<bool> IsAICombat = new();

    /// <summary>The mode that is being played; only the scene control changes it.</summary>
    public static GameMode GameMode
    {
        get => Mode.Value;
        set => Mode.Value = value;
    }

    /// <summary>For developers: the computer plays both sides of a match.</summary>
    public static bool AICombat
    {
        get => IsAICombat.Value;
        set => IsAICombat.Value = value;
    }
}
