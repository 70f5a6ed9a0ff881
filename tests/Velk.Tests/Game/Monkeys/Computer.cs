using GameFramework;
using NewVelk;
using Velk.Sdk;
using Velk.Tests.Online;

namespace Velk.Tests.Game.Monkeys;

/// <summary>How the game is started again.</summary>
internal enum NewStart
{
    /// <summary>The player has closed it.</summary>
    Calm,

    /// <summary>It was killed, and had no time to save.</summary>
    AfterKill,

    /// <summary>With the tools of testers, who can do anything to it, such as hide all buttons.</summary>
    ForTesters,
}

/// <summary>
/// The game on a computer that lives: it speaks another language after each start, is put away, sleeps, and its clock is turned.
/// On some the player can log in.
/// </summary>
internal sealed class Computer : PlayedGame
{
    private const string Account = "monkey";
    private const int SlowAnswer = 100;

    private static readonly TimeSpan LongestAnswer = TimeSpan.FromSeconds(10);

    private static readonly string[] Languages =
        ["en", "zh-CN", "zh-TW", "ja", "ko", "fr", "de", "pt", "ru", "es", "it", "ms", "vi", "tr-TR", "ar-SA", "th"];

    private static readonly string[] Requests =
        ["/sys/nowTime", "/auth/login", "/data/bind", "/data/private/version", "/data/private/get", "/data/private/update"];

    private readonly Random random;
    private readonly GameServer? server;
    private int framesToAnswer = 1;

    /// <summary>What the player had when the game ended.</summary>
    private Belongings? owned;

    public Computer(Random random) : base(zone: TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin"))
    {
        this.random = random;
        Wall.Now = new(2026, 3, 28, 22, 0, 0); // some hours before summer time
        if (random.Next(3) == 0) server = new();
        StartAgain();
        AwaitPlayer();
    }

    /// <summary>Game time.</summary>
    public TimeSpan Played { get; private set; }

    public bool IsForTesters { get; private set; }

    /// <summary>The errors of the log, without what the server refuses a player who has logged in elsewhere.</summary>
    public IEnumerable<string> Errors => Complaints.Where(static error => !error.Contains($"错误{HttpErrorCode.TOKEN_Replaced}"));

    public override void Dispose()
    {
        base.Dispose();
        server?.Dispose();
    }

    public void StartAgain(NewStart how = NewStart.Calm)
    {
        if (IsForTesters) owned = null;
        else if (MineGameMain.EnterGame) owned = new();
        IsForTesters = how == NewStart.ForTesters;
        File.WriteAllText(Path.Combine(Host.DataFolder, "device.json"), RecordJson.Write(new DeviceSettings
        {
            isForTesters = IsForTesters, isOffline = random.Next(10) == 0, server = server?.Host ?? "", account = Account,
            video = $"{Pick(VideoOutcome.Watched, VideoOutcome.Watched, VideoOutcome.Refused, VideoOutcome.Silent, VideoOutcome.None)}",
        }));
        string language = Pick(Languages);
        if (how == NewStart.AfterKill) Crash(language);
        else Start(language);
        Hand = new(Host) { FrameSeconds = 1f / random.Next(20, 61), FramePlayed = OnFramePlayed };
        RandomHelper.Seed(random.Next());
        AndroidClass.Sdk = new DesktopSdk { Prompts = DeviceOverlay.Instance, OnlineParameters = DesktopSdk.Tuning };
        ProcessControl.StartsWithLesson = true;
    }

    /// <summary>Waits until the player is in the game again.</summary>
    /// <returns>What he had before and has no more.</returns>
    public string AwaitPlayer()
    {
        for (int i = 0; i < 5000 && !MineGameMain.EnterGame; i++) Hand.Wait();
        Assert.True(MineGameMain.EnterGame, $"The game does not start.\n{string.Join('\n', Complaints)}");
        Hand.Wait(1); // what was won last counts now
        return owned?.MissingIn(new()) ?? "";
    }

    public void Reshape() => Host.Screen.Size = new(1080, random.Next(1920, 2401));

    /// <summary>Is busy with something else or asleep, from a tenth of a second to a day.</summary>
    public void Rest()
    {
        Host.Step(MathF.Pow(10, random.NextSingle() * 6 - 1));
        OnFramePlayed();
    }

    public void LookAway()
    {
        Host.SetFocus(false);
        Hand.Wait(random.NextSingle() * 5);
        Host.SetFocus(true);
    }

    /// <summary>The window is away for some hours.</summary>
    public void PutAway()
    {
        Host.SetFocus(false);
        Host.SetPaused(true);
        Wall.Now = Wall.Now.AddHours(random.Next(20));
        Host.SetPaused(false);
        Host.SetFocus(true);
    }

    public void TurnClock() => Wall.Now = Wall.Now.AddHours(random.Next(-30, 30));

    /// <summary>From now on the server answers as it should, or slowly, or fails at something; or somebody else has logged in.</summary>
    public void TroubleServer()
    {
        if (server == null) return;
        server.Faults.Clear();
        framesToAnswer = Pick(1, SlowAnswer);
        if (framesToAnswer == SlowAnswer) foreach (string request in Requests) server.Faults[request] = Fault.Late;
        else if (random.Next(2) == 0) server.Faults[Pick(Requests)] = Pick(Fault.Broken, Fault.Down, Fault.Gibberish, Fault.Empty);
        else if (server.Accounts.ContainsKey(Account)) server.LogInElsewhere(Account);
    }

    /// <summary>The server answers between two frames, at once or after a while, so that the same game always takes the same.</summary>
    private void OnFramePlayed()
    {
        Played += TimeSpan.FromSeconds(Host.Clock.Delta);
        Wall.Now = Wall.Now.AddSeconds(Host.Clock.RealDelta);
        if (server != null && Host.Clock.Frame % framesToAnswer == 0) SpinWait.SpinUntil(HasAnswered, LongestAnswer);

        bool HasAnswered()
        {
            server.Release();
            return Host.OpenRequests == 0;
        }
    }

    private T Pick<T>(params T[] among) => among[random.Next(among.Length)];
}
