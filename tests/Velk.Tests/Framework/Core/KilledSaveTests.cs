using System.Diagnostics;
using System.Runtime.CompilerServices;
using GameFramework;

namespace Velk.Tests.Framework;

/// <summary>
/// Kills a game again and again while it saves. VELK_KILLS says how often; a few times are enough from day to day.
/// </summary>
public sealed class KilledSaveTests : IDisposable
{
    private const string FolderVariable = "VELK_SAVE_WITHOUT_END";

    private readonly string folder = Directory.CreateTempSubdirectory("velk-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_killed_game_leaves_its_newest_whole_state()
    {
        int kills = int.Parse(Environment.GetEnvironmentVariable("VELK_KILLS") ?? "10");
        var random = new Random();
        for (int i = 0, saves = 0; i < kills; i++)
        {
            int told = PlayUntilKilled(saves + random.Next(1, 100), TimeSpan.FromMicroseconds(random.Next(5000)));
            saves = StateFound();
            Assert.InRange(saves, told, told + 1);
        }
        Assert.Empty(Directory.GetFiles(folder, "*.damaged", SearchOption.AllDirectories));
    }

    /// <returns>The last save that the game reported.</returns>
    private int PlayUntilKilled(int saves, TimeSpan later)
    {
        string program = Environment.ProcessPath!;
        string[] arguments = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [typeof(KilledSaveTests).Assembly.Location] : [];
        using Process game = Process.Start(new ProcessStartInfo(program, arguments)
        {
            RedirectStandardOutput = true,
            Environment = { [FolderVariable] = folder },
        })!;
        int told = 0;
        while (told < saves) told = int.Parse(game.StandardOutput.ReadLine()!);
        for (long start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start) < later;) { }
        game.Kill();
        while (game.StandardOutput.ReadLine() is { } line)
            if (int.TryParse(line, out int more)) told = more;
        game.WaitForExit();
        return told;
    }

    private int StateFound()
    {
        using GameHost game = Start(folder);
        int saves = UserDataPrefs.GetInt("saves");
        string text = LocalFileCipher.ReadGameDataFile("Model", false);
        Assert.Contains(text, new[] { TextOf(saves), TextOf(saves + 1) });
        return saves;
    }

    /// <summary>Turns this program into the game that is killed, when the test started it as that.</summary>
    [ModuleInitializer]
    internal static void SaveWithoutEnd()
    {
        if (Environment.GetEnvironmentVariable(FolderVariable) is not { } folder) return;
        using GameHost game = Start(folder);
        for (int i = UserDataPrefs.GetInt("saves") + 1; ; i++)
        {
            LocalFileCipher.SaveGameDataFile("Model", TextOf(i), false);
            UserDataPrefs.SetInt("saves", i);
            UserDataPrefs.OnSave();
            Console.WriteLine(i);
        }
    }

    private static GameHost Start(string folder)
    {
        var game = new GameHost(new() { DataFolder = folder });
        UserDataPrefs.OnInit();
        GamePath.Instance.FindMineGamePath();
        return game;
    }

    private static string TextOf(int save) => string.Join(',', Enumerable.Repeat(save, 10_000));
}
