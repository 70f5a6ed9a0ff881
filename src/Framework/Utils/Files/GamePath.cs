namespace GameFramework;

/// <summary>
/// Where local files lie: everything under one folder of the player's data, and in it a folder for each game with one for
/// each account. Every path ends with a slash.
/// </summary>
public sealed class GamePath
{
    private static readonly PerGame<GamePath> instance = new(static () => new());

    private GamePath()
    {
        RootPath = StringTools.ChangePathFormat(GameHost.Current.DataFolder) + "/LocalFile/";
        (LogPath, UserDataPath, AssetsDataPath) = (RootPath + "Log/", RootPath + "UserData/", RootPath + "AssetsData/");
        foreach (string folder in new[] { LogPath, UserDataPath, AssetsDataPath }) Make(folder);
    }

    public static GamePath Instance => instance.Value;

    public string RootPath { get; }

    public string LogPath { get; }

    /// <summary>Where the preferences lie.</summary>
    public string UserDataPath { get; }

    /// <summary>Where the packed content lies.</summary>
    public string StreamingAssetsPath => GameHost.Current.Settings.ContentFolder;

    /// <summary>The game's folder: its saves while nobody is logged in. Empty until <see cref="ReshMineGameDataPath"/>.</summary>
    public string MineGameDataBasePath { get; private set; } = "";

    /// <summary>The folder of the account that is logged in, or the game's.</summary>
    public string MineGameDataPath { get; private set; } = "";

    public string PatchMainfestPath { get; private set; } = "";

    public string PatchAseetsPath { get; private set; } = "";

    public string PlatformFolder => "Android";

    private string AssetsDataPath { get; }

    /// <summary>Names and makes the folders of the game, whose name must be known by now.</summary>
    public void FindMineGamePath()
    {
        ReshMineGameDataPath();
        PatchMainfestPath = $"{AssetsDataPath}{AppSetting.MineGameName}/";
        PatchAseetsPath = PatchMainfestPath + "Data/";
        Make(MineGameDataPath);
        Make(PatchAseetsPath);
    }

    /// <summary>Follows the account that is logged in now.</summary>
    public void ReshMineGameDataPath()
    {
        MineGameDataBasePath = $"{RootPath}{AppSetting.MineGameName}/";
        MineGameDataPath = FolderOf(GlobalData.LoginUserID);
    }

    /// <summary>Where the saves of an account lie; without one, those of the game.</summary>
    public string FolderOf(string userId) => userId == "" || !CanNameFolder(userId) ? MineGameDataBasePath : $"{MineGameDataBasePath}{userId}/";

    public void CreateUserFolder(string userId)
    {
        if (string.IsNullOrEmpty(userId)) CLog.DefaultLog("创建用户文件夹失败，用户ID为空");
        else if (CanNameFolder(userId)) Make($"{RootPath}{AppSetting.MineGameName}/{userId}/");
    }

    public static string GetXcodeIosPath()
    {
        CLog.Warning("当前平台不是IOS，此方法返回null");
        return "";
    }

    /// <summary>A folder that is refused does not hold up the game: the next save tries again, and tells the player.</summary>
    private static void Make(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            CLog.Error($"{folder} cannot be made: {error.Message}");
        }
    }

    /// <summary>Ids come from outside: one that could lead out of the game's folder gets none.</summary>
    private static bool CanNameFolder(string userId)
    {
        bool isSafe = userId.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-');
        if (!isSafe) CLog.Error($"The user id '{userId}' cannot name a folder: only letters, digits, '_' and '-' can.");
        return isSafe;
    }
}
