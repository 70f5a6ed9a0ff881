using GameFramework;
using Velk.Sdk;

namespace Velk.Tests.Framework;

/// <summary>A model of one text, which it writes as it is.</summary>
[ModelRegister("SaveTests")]
public class ScoreModel : DataManagerBase
{
    public string Score = "";
    public int Saves;

    public bool FindsItself { get; private set; }

    public override void OnInit()
    {
        FindsItself = DataManagerPool.Instance.GetModel(GetType()) == this;
        UpdataData(true);
    }

    public override void OnSave()
    {
        Saves++;
        SaveLocalData(Score);
    }

    public override void OnRelease() => Score = "released";

    public override void UpdateDataCallBack(string json) => Score = json;
}

[ModelRegister("SaveTests", autoSyn: false)]
public sealed class MachineModel : ScoreModel;

[ModelRegister("another game")]
public sealed class ForeignModel : ScoreModel;

public sealed class SaveTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("velk-").FullName;
    private readonly List<string> log = [];
    private GameHost game;

    public SaveTests() => game = Start();

    private static ScoreModel Model => DataManagerPool.Instance.GetModel<ScoreModel>()!;

    private string GameFolder => folder + "/LocalFile/SaveTests/";

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_game_s_models_are_created_and_find_their_saves()
    {
        Assert.Equal([typeof(ScoreModel), typeof(MachineModel)], DataManagerPool.Instance.Models!.Keys);
        Assert.False(Model.FindsItself);
        Model.Score = """{"level":7}""";
        Restart();
        Assert.Equal("""{"level":7}""", Model.Score);
        Assert.Equal("03a6d9fb4ce9b011667db2d815665015", Convert.ToHexStringLower(File.ReadAllBytes(GameFolder + "ScoreModel.txt")));
    }

    [Fact]
    public void A_model_that_is_added_later_can_find_itself_and_a_second_one_is_refused()
    {
        var model = DataManagerPool.Instance.AddModel(new ForeignModel());
        Assert.True(model.FindsItself);
        DataManagerPool.Instance.AddModel(new ForeignModel());
        Assert.Contains("已添加过数据管理器:", log[^1]);
        Assert.Same(model, DataManagerPool.Instance.GetModel<ForeignModel>());
        Assert.Null(DataManagerPool.Instance.GetModel(null));
    }

    [Fact]
    public void An_account_has_saves_of_its_own_but_for_what_belongs_to_the_machine()
    {
        Log("1024");
        Model.SaveLocalData("account");
        DataManagerPool.Instance.GetModel<MachineModel>()!.SaveLocalData("machine");
        Assert.True(File.Exists(GameFolder + "1024/ScoreModel.txt"));
        Log("2048");
        foreach (ScoreModel model in DataManagerPool.Instance.Models!.Values.Cast<ScoreModel>()) model.UpdataData(false);
        Assert.Equal(("", "machine"), (Model.Score, DataManagerPool.Instance.GetModel<MachineModel>()!.Score));

        static void Log(string user)
        {
            GlobalData.LoginUserID = user;
            GamePath.Instance.ReshMineGameDataPath();
        }
    }

    [Fact]
    public void While_a_player_is_logged_in_only_changed_texts_are_written()
    {
        var disk = new FailingDisk();
        FileManager.Instance.Disk = disk;
        Save("a", 1);
        Save("a", 2); // nobody is logged in
        var login = new Login();
        AppUserManager.Instance.LoginProcedure = login;
        Save("a", 2);
        Assert.Contains("[ScoreModel]数据没有发生变化，不存储", log[^1]);

        login.Set(true);
        Save("b", 3);
        login.Set(false);
        Save("a", 4); // the file held "b" since

        disk.Now = FailingDisk.Fault.Full;
        Save("c", 5);
        disk.Now = FailingDisk.Fault.None;
        Save("c", 6);

        Model.IsSaveLocal = false;
        Save("d", 6);
        Model.IsSaveLocal = true;
        ILoginProcedure.accountType = AccountType.OnlyLogin;
        Save("e", 6);

        void Save(string text, int expectedWrites)
        {
            Model.SaveLocalData(text);
            Assert.Equal(expectedWrites, disk.Writes);
        }
    }

    [Fact]
    public void An_upload_leaves_the_file_to_the_next_save()
    {
        AppUserManager.Instance.LoginProcedure = new Login();
        Model.SaveLocalData("a");
        Model.Score = "b";
        DataManagerPool.Instance.UploadDataByKeys(["nobody", "ScoreModel"]);
        Assert.Equal("a", Model.ReadLocalData());
        DataManagerPool.Instance.SaveData();
        Assert.Equal("b", Model.ReadLocalData());
    }

    private sealed class Login : ILoginProcedure
    {
        public void Set(bool isLogining) => IsLogining = isLogining;

        public override void Init(string baseUrl, string appVersion) { }

        public override void loginCallback(int code, string userData) { }
    }

    [Fact]
    public void A_model_that_fails_does_not_hold_up_the_others()
    {
        DataManagerPool.Instance.Models!.Remove(typeof(MachineModel));
        DataManagerPool.Instance.AddModel(new FailingModel());
        var last = DataManagerPool.Instance.AddModel(new MachineModel());
        DataManagerPool.Instance.SaveData();
        Assert.Equal(1, last.Saves);
        Assert.Contains(log, line => line.StartsWith("保存数据[FailingModel]时发生异常="));

        DataManagerPool.SetSaveDisabled(true);
        DataManagerPool.Instance.SaveData();
        Assert.Equal(1, last.Saves);
        Assert.Contains("数据存储功能被禁用了", log[^1]);
    }

    private sealed class FailingModel : ScoreModel
    {
        public override void OnSave() => throw new InvalidOperationException("on purpose");
    }

    [Fact]
    public void Deleted_data_stay_deleted_until_the_next_login()
    {
        Model.Score = "old";
        DataManagerPool.Instance.SaveData();
        UserDataPrefs.SetInt("old", 1);
        UserDataPrefs.OnSave();
        LocalFileCipher.ClearLocalData();
        Assert.Equal("", Model.Score);
        Model.SaveLocalData("old");
        UserDataPrefs.OnSave();
        DataManagerPool.Instance.OnRelease();
        Assert.Empty(Directory.GetFiles(folder, "*", SearchOption.AllDirectories));

        DataManagerPool.Instance.OnInit();
        Assert.Equal("", Model.Score);
        Model.SaveLocalData("new");
        Assert.Single(Directory.GetFiles(GameFolder));
    }

    [Fact]
    public void Data_from_the_server_replace_those_of_the_model_and_its_file()
    {
        DataManagerPool.Instance.ReceiveServerData("nobody", "a");
        DataManagerPool.Instance.ReceiveServerData("ScoreModel", "b");
        Assert.Equal(("b", "b"), (Model.Score, Model.ReadLocalData()));
        Assert.DoesNotContain(log, line => line.Contains("Info[")); // a released game may send its log away
        SDKToolManager.Instance.IsDebugVer = true;
        DataManagerPool.Instance.ReceiveServerData("ScoreModel", "c");
        Assert.Contains(log, line => line.EndsWith("接收到服务器回传数据Key[ScoreModel] Info[c]"));
    }

    /// <summary>After each kind of failure the game starts with the newest state that was whole.</summary>
    [Theory]
    [InlineData("the disk is full", "second")]
    [InlineData("the folder is refused", "second")]
    [InlineData("a scanner has the file", "second")]
    [InlineData("the file is cut", "first")]
    [InlineData("the file is cut to nothing", "first")]
    [InlineData("one bit is wrong", "first")]
    [InlineData("both states are damaged", "")]
    public void The_newest_whole_state_is_found(string failure, string expected)
    {
        string file = GameFolder + "ScoreModel.txt";
        var toasts = new List<string>();
        SDKToolManager.Instance.Toasted += toasts.Add;
        game.Step();
        Model.SaveLocalData("first");
        Model.SaveLocalData("second");
        byte[] content = File.ReadAllBytes(file);
        byte[]? damaged = null;
        switch (failure)
        {
            case "the disk is full" or "the folder is refused":
                FileManager.Instance.Disk = new FailingDisk { Now = failure == "the disk is full" ? FailingDisk.Fault.Full : FailingDisk.Fault.Refused };
                Model.SaveLocalData("third");
                Assert.Equal([GameFrameWorkLang.Get("GF.SaveDataError")], toasts);
                break;
            case "a scanner has the file":
                var scanner = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None);
                new Thread(() =>
                {
                    Thread.Sleep(100);
                    scanner.Dispose();
                }).Start();
                break;
            case "the file is cut":
                damaged = content[..^3];
                break;
            case "one bit is wrong":
                damaged = [(byte)(content[0] ^ 1), .. content[1..]];
                break;
            default:
                damaged = [];
                break;
        }
        Crash();
        if (damaged != null) File.WriteAllBytes(file, damaged);
        if (expected == "") File.WriteAllBytes(file + ".previous", [1, 2, 3]);
        game = Start();
        Assert.Equal(expected, Model.Score);
        Assert.Equal(damaged, File.Exists(file + ".damaged") ? File.ReadAllBytes(file + ".damaged") : null);

        Crash();
        game = Start();
        Assert.Equal(expected, Model.Score);
    }

    private void Restart()
    {
        DataManagerPool.Instance.OnRelease();
        game.Dispose();
        game = Start();
    }

    /// <summary>Ends the game before it could save anything.</summary>
    private void Crash() => game.Dispose();

    private GameHost Start()
    {
        var started = new GameHost(new() { DataFolder = folder });
        started.Logged += line => log.Add(line.Text);
        AppSetting.MineGameName = "SaveTests";
        Utility.AssemblyUtility.GameAssembly = typeof(SaveTests).Assembly;
        UserDataPrefs.OnInit();
        GamePath.Instance.FindMineGamePath();
        DataManagerPool.Instance.OnInit();
        return started;
    }
}
