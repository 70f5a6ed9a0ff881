using GameFramework;

namespace Velk.Tests.Framework;

public sealed class AppSettingTests : GameTest
{
    private readonly string content = Directory.CreateTempSubdirectory("content-").FullName;
    private readonly GameHost own;

    public AppSettingTests()
    {
        own = new(new GameSettings { ContentFolder = content, Calendar = Wall });
        own.Logged += line => Log.Add(line.Text);
    }

    public override void Dispose()
    {
        own.Dispose();
        Directory.Delete(content, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void Folders_follow_the_name_of_the_game()
    {
        Assert.Equal(Path.GetFileName(AppContext.BaseDirectory.TrimEnd(Path.DirectorySeparatorChar)), AppSetting.MineGameName);
        AppSetting.MineGameName = "NewVelk";
        Assert.Equal(content + "/Desktop/NewVelk/", AppSetting.StreamingAssetsPath);
        Assert.Equal(AppSetting.StreamingAssetsPath, AppSetting.StreamingAssetsURL);
        Assert.Equal(own.DataFolder + "/Desktop/", AppSetting.PersistentDataPath);
        AppSetting.EPlatformType = EReleasePlatform.RPWebGL_DY;
        Assert.False(AppSetting.IsDYResMode_Web);
        AppSetting.Webgl_dy_RemoteURL = "https://velk.example";
        Assert.Equal("https://velk.example/Desktop/NewVelk/", AppSetting.ABStreamingAssetsPath);
        Assert.Equal(content + "/Desktop/NewVelk/", AppSetting.StreamingAssetsPath);
    }

    /// <param name="text">What the settings file holds; null for no file.</param>
    [Theory]
    [InlineData("""{"langLibrary":-1,"defaultLang":14,"other":1}""", ELangType.In)]
    [InlineData("""{"langLibrary":""", null)]
    [InlineData(null, null)]
    public void The_settings_file_is_read_once(string? text, ELangType? language)
    {
        if (text != null) File.WriteAllText(content + "/ProjectSetting.json", text);
        for (int i = 0; i < 2; i++)
        {
            UpdateManager.Instance.StartRoutine(AppSetting.LoadProjectSetting());
            for (int frame = 0; frame < 5; frame++) own.Step();
        }
        Assert.Equal(language, AppSetting.PSetting?.VerifyLangValue() == true ? AppSetting.PSetting.DefaultLang : null);
        Assert.Equal(language == null ? 1 : 0, Log.Count(line => line.Contains("工程设置：")));
    }

    [Theory]
    [InlineData(0, 1, "")]
    [InlineData(14, 32766, "")]
    [InlineData(15, 1, "DefaultLang格式错误")]
    [InlineData(-1, 1, "DefaultLang格式错误")]
    [InlineData(0, 0, "LangLibrary格式错误0")]
    [InlineData(0, -2, "LangLibrary格式错误-2")]
    [InlineData(0, 32767, "LangLibrary格式错误32767")]
    public void Languages_are_checked(int defaultLang, int langLibrary, string complaint)
    {
        Assert.Equal(complaint == "", new ProjectSetting { defaultLang = defaultLang, langLibrary = langLibrary }.VerifyLangValue());
        Assert.EndsWith(complaint, string.Concat(Log));
    }
}
