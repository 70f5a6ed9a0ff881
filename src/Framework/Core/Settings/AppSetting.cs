using System.Collections;
using System.Text.Json;
using Engine.Web;

namespace GameFramework;

/// <summary>Settings of the whole application: names and numbers of the build, its switches, and the folders they lead to.</summary>
public static class AppSetting
{
    /// <summary>Bytes in front of the content of an enciphered bundle.</summary>
    public const int BundleOffset = 512;

    public const int GameFrameRate = 60;
    public const string ExtName = ".bundle";
    public const string UIAtlasDir = "UIAtlas/";
    public const string ConfigBundleDir = "Data/Config/";
    public const string FGUIBundleDir = "FGUI/";

    /// <summary>The file that lists a game's bundles.</summary>
    public const string ABFiles = "ABFiles.txt";

    public const string VersionFile = "Version.txt";
    public const string BusinessModuleDir = "Script/UI/";
    public const string CommonGameModule = "CommonGameModule";
    public const string BundleResDir = "Assets/GameRes/BundleRes/";
    public const string BundleArtResDir = "Assets/GameRes/ArtRes/";

    private static readonly PerGame<Values> values = new(static () => new());

    /// <summary>Folders of pictures and models that go into bundles.</summary>
    public static IReadOnlyList<string> BundleArtResFolders { get; } = ["Textures", "Prefabs", "Materials", "Model"];

    private static Values Now => values.Value;

    /// <summary>Whether the screen is designed higher than wide.</summary>
    public static ref bool IsPortrait => ref Now.IsPortrait;

    /// <summary>Whether a notch covers part of the screen, and how high it is.</summary>
    public static ref bool IsBangs => ref Now.IsBangs;

    /// <inheritdoc cref="IsBangs"/>
    public static ref float BangsPixel => ref Now.BangsPixel;

    public static ref bool isHeightCtrWidthFixedWidth => ref Now.IsHeightCtrWidthFixedWidth;

    public static ref int GameId => ref Now.GameId;

    /// <summary>Where bundles lie on the web, in builds that load them from there.</summary>
    public static ref string Webgl_dy_RemoteURL => ref Now.RemoteUrl;

    /// <summary>The bundle list of such a build.</summary>
    public static ref string DynamicABFile => ref Now.DynamicABFile;

    /// <summary>The bundle list of such a build by the name of the game.</summary>
    public static Dictionary<string, string> DynamicABFileList => Now.DynamicABFileList;

    /// <summary>Whether assets come from asset packages instead of bundles.</summary>
    public static ref bool UseNewRes => ref Now.UseNewRes;

    public static ref bool IsSmallPackage => ref Now.IsSmallPackage;

    /// <summary>The kind of play that is on, for reports.</summary>
    public static ref MineGameModel mineGameModel => ref Now.MineGameModel;

    /// <inheritdoc cref="mineGameModel"/>
    public static ref string mineGameModelName => ref Now.MineGameModelName;

    /// <summary>Whether this build is for players whatever the device says.</summary>
    public static ref bool IsVersionPackage => ref Now.IsVersionPackage;

    /// <summary>Whether the services of the device are passed over.</summary>
    public static ref bool IsIgnoreSDK => ref Now.IsIgnoreSDK;

    /// <summary>Where the table of test addresses lies; empty when there is none.</summary>
    public static ref string DomainTableAddress => ref Now.DomainTableAddress;

    public static ref EReleasePlatform EPlatformType => ref Now.PlatformType;

    /// <summary>Whether the shipped list of bundles is enciphered.</summary>
    public static ref bool IsReleaseAB => ref Now.IsReleaseAB;

    public static ref bool IsGameColletion => ref Now.IsGameColletion;

    public static ref ProjectSetting? PSetting => ref Now.ProjectSetting;

    public static ref string appBuildTestApkVer => ref Now.TestVersion;

    /// <summary>The running game; until somebody names it, the folder of the program.</summary>
    public static string MineGameName
    {
        get => string.IsNullOrEmpty(Now.MineGameName) ? Now.MineGameName = DataPath.TrimEnd('/').Split('/')[^1] : Now.MineGameName;
        set => Now.MineGameName = value;
    }

    public static string PlatformName => BundlePlatform.GetPlatformName();

    /// <summary>Where the game's packed content lies.</summary>
    public static string StreamingAssetsPath => ContentBelow(ContentFolder);

    public static string ABStreamingAssetsPath => ContentBelow(IsDYResMode_Web ? Webgl_dy_RemoteURL : ContentFolder);

    public static string StreamingAssetsURL => ABStreamingAssetsPath;

    public static string PersistentDataPath => $"{Slashes(GameHost.Current.DataFolder)}/{PlatformName}/";

    public static string PersistentDataURL => "file:///" + PersistentDataPath;

    public static string DataPath => Slashes(AppContext.BaseDirectory).TrimEnd('/') + "/";

    public static string ExportResBaseDir => Slashes(Path.GetFullPath("ProtoConfig/Product/AssetBundles/"));

    /// <summary>Whether bundles come from the web.</summary>
    public static bool IsDYResMode_Web => Told(
        EPlatformType == EReleasePlatform.RPWebGL_DY && !string.IsNullOrEmpty(Webgl_dy_RemoteURL), ref Now.ToldWebResources, "小游戏Native模式，资源选择放在云存储");

    /// <summary>Whether calls to the device go to the platform of a mini-game.</summary>
    public static bool IsJqmNativeMode =>
        Told(EPlatformType == EReleasePlatform.RPWebGL_DY, ref Now.ToldNativeMode, "启动小游戏Native模式,SDK接口将转入小游戏平台对象");

    /// <summary>Reads the languages that this build ships with into <see cref="PSetting"/>, once.</summary>
    public static IEnumerator LoadProjectSetting()
    {
        if (Now.HasReadProjectSetting) yield break;
        using WebRequest request = WebRequest.Get(ContentFolder + "/ProjectSetting.json");
        yield return request;
        Now.HasReadProjectSetting = true;
        string error = request.Error;
        try
        {
            if (!request.HasFailed) PSetting = RecordJson.Read<ProjectSetting>(request.Text);
        }
        catch (JsonException damaged)
        {
            error = damaged.Message;
        }
        if (error != "") CLog.Warning("工程设置：" + error);
    }

    private static string ContentFolder => Slashes(GameHost.Current.Settings.ContentFolder);

    private static string ContentBelow(string root) => $"{root}/{PlatformName}/{KeywordEncryption.GetValue(MineGameName)}/";

    private static string Slashes(string path) => path.Replace('\\', '/');

    /// <summary>Notes in the log, the first time somebody asks, that a mode is on.</summary>
    private static bool Told(bool isOn, ref bool told, string line)
    {
        if (!told && isOn) CLog.Log(line);
        told = true;
        return isOn;
    }

    private sealed class Values
    {
        public readonly Dictionary<string, string> DynamicABFileList = [];
        public string MineGameName = "", RemoteUrl = "", DynamicABFile = "", MineGameModelName = "None", TestVersion = "", DomainTableAddress = "";
        public bool IsPortrait, IsBangs, IsHeightCtrWidthFixedWidth = true, UseNewRes, IsSmallPackage, IsVersionPackage, IsIgnoreSDK, IsReleaseAB, IsGameColletion;
        public bool ToldWebResources, ToldNativeMode, HasReadProjectSetting;
        public float BangsPixel;
        public int GameId;
        public MineGameModel MineGameModel;
        public EReleasePlatform PlatformType;
        public ProjectSetting? ProjectSetting;
    }
}
