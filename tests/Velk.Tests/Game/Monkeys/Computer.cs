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

    private static readonly string[] Languages =
        ["en", "zh-CN", "zh-TW", "ja", "ko", "fr", "de", "pt", "ru", "es", "it", "ms", "vi", "tr-TR", "ar-SA", "th"];

    private static readonly string[] Requests =
        ["/sys/nowTime", "/auth/login", "/data/bind", "/data/private/version", "/data/private/get", "/data/private/update"];

    private readonly Random random;
    private readonly Calendar calendar;
    private readonly GameServer? server;

    public Computer(Random random) : this(random, new(TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin"))) { }

    private Computer(Random random, Calendar calendar) : base(calendar: calendar)
    {
        (this.random, this.calendar) = (random, calendar);
        calendar.Now = new(2026, 3, 28, 22, 0, 0); // some hours before summer time
        if (random.Next(3) == 0) server = new();
        StartAgain();
    }

    /// <summary>Game time.</summary>
    public TimeSpan Played { get; private set; }

    public bool IsForTesters { get; private set; }

    public override void Dispose()
    {
        base.Dispose();
        server?.Dispose();
    }

    /// <returns>What the player had before and has no more.</returns>
    public string StartAgain(NewStart how = NewStart.Calm)
    {
        Belongings? before = MineGameMain.EnterGame ? new() : null;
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
        for (int i = 0; i < 5000 && !MineGameMain.EnterGame; i++) Hand.Wait();
        Assert.True(MineGameMain.EnterGame, $"The game does not start.\n{string.Join('\n', Complaints)}");
        Hand.Wait(1); // what was won last counts now
        return before?.MissingIn(new()) ?? "";
    }

    public void Reshape() => Host.Screen.Size = new(1080, random.Next(1920, 2401));

    /// <summary>Sleeps in the middle of a frame, for a day at most.</summary>
    public void Sleep()
    {
        Host.Step(random.Next(100_000));
        OnFramePlayed();
    }

    /// <summary>The window is away for some hours.</summary>
    public void PutAway()
    {
        Host.SetFocus(false);
        Host.SetPaused(true);
        calendar.Now = calendar.Now.AddHours(random.Next(20));
        Host.SetPaused(false);
        Host.SetFocus(true);
    }

    public void TurnClock() => calendar.Now = calendar.Now.AddHours(random.Next(-30, 30));

    /// <summary>From now on the server is well, or fails at something, or somebody else has logged in to the account.</summary>
    public void TroubleServer()
    {
        if (server == null) return;
        server.Faults.Clear();
        server.Release();
        if (random.Next(2) == 0) server.Faults[Pick(Requests)] = Pick(Enum.GetValues<Fault>());
        else if (server.Accounts.ContainsKey(Account)) server.LogInElsewhere(Account);
    }

    /// <summary>While the server is at work time stands still, so that the same game takes the same frames.</summary>
    private void OnFramePlayed()
    {
        Played += TimeSpan.FromSeconds(Host.Clock.Delta);
        calendar.Now = calendar.Now.AddSeconds(Host.Clock.RealDelta);
        while (server?.IsAtWork == true)
        {
            Host.Step(0);
            Thread.Sleep(1);
        }
    }

    private T Pick<T>(params T[] among) => among[random.Next(among.Length)];
}
