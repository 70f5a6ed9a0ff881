using Velk.Sdk;
using Velk.Tests.Game;

namespace Velk.Tests.Online;

/// <summary>Somebody who plays now here, now there, through crashes and bad lines, and loses nothing. What fails tells its story.</summary>
public sealed class RestlessMachineTests
{
    private static readonly string[] Paths = ["/sys/nowTime", "/auth/login", "/data/private/version", "/data/private/get", "/data/private/update"];

    private readonly List<string> story = [];
    private string levels = "";

    public static TheoryData<int> Stories => new(Enumerable.Range(0, (int)Math.Ceiling(10 * Soak.Length)));

    [Theory]
    [MemberData(nameof(Stories))]
    public void Every_level_is_there_wherever_he_goes_on(int number)
    {
        var chance = new Random(number);
        using var server = new GameServer();
        using Machine home = new(server, "ann"), work = new(server, "ann");
        Pass(home);
        Settle(home);
        for (int turn = 0; turn < 5; turn++)
        {
            Machine machine = chance.Next(2) == 0 ? home : work;
            story.Add(machine == home ? "- at home" : "- at work");
            Settle(machine);
            for (int i = 0; i < 7; i++)
            {
                Live(machine, server, chance);
                Check(machine);
            }
            Heal(server);
            Settle(machine);
        }
    }

    private void Live(Machine machine, GameServer server, Random chance)
    {
        switch (chance.Next(6))
        {
            case 0 or 1:
                Pass(machine);
                break;
            case 2:
                bool isOffline = chance.Next(2) == 0;
                story.Add(isOffline ? "starts offline" : "starts");
                machine.Restart(isOffline);
                break;
            case 3:
                story.Add("crashes");
                machine.Crash();
                break;
            case 4:
                machine.LogIn(chance.Next(4) == 0 ? null : LoginChoice.Account);
                story.Add($"logs in: {string.Join(", ", machine.Login.Outcomes)}");
                break;
            default:
                (string path, Fault fault) = (Paths[chance.Next(Paths.Length)], Enum.GetValues<Fault>()[chance.Next(5)]);
                story.Add($"{path} is {fault}");
                server.Faults[path] = fault;
                break;
        }
    }

    private void Pass(Machine machine)
    {
        string level = $"{(char)('a' + levels.Length % 26)}";
        story.Add("passes " + level);
        levels += level;
        machine.Pass(level);
    }

    private static void Heal(GameServer server)
    {
        server.Faults.Clear();
        server.Release();
    }

    /// <summary>Starts anew and logs in, on a good line.</summary>
    private void Settle(Machine machine)
    {
        machine.Restart();
        machine.Play(11);
        machine.LogIn();
        story.Add($"settles: {string.Join(", ", machine.Login.Outcomes)}");
        Check(machine);
        Assert.True(machine.IsLoggedIn, string.Join('\n', story));
    }

    private void Check(Machine machine) => Assert.True(levels == machine.Levels, $"{machine.Levels} is not {levels}.\n{string.Join('\n', story)}");
}
