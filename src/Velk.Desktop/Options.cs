using System.Globalization;
using NewVelk;

namespace Velk.Desktop;

/// <summary>What the program was asked to do on its command line. All of it is for developers and for machines that test.</summary>
internal sealed record Options
{
    public const string Help = $"""
        Velk [--level ID] [--edit WHAT] [--frames N] [--shot FILE.png] [--play MOVES] [--size WIDTHxHEIGHT] [--log all]
          --level ID  goes to a level at once, past the menus; the first one is 1001, that of eat-ball 10001
          --edit WHAT lays out a level: table:3 a normal one on the third table, eat-ball:12 the twelfth of eat-ball
          --frames N  ends after N frames, with exit code 1 if an error was logged
          --shot FILE writes the last frame to a picture, without a window or a display
          --play "MOVES; ..." plays without a window or a display:
        {PlayScript.Help}
          --size WxH  the picture's size in pixels; 540x960 unless told otherwise
          --log all   prints what the game notes, not only what went wrong
          --ladder N  plays N matches with each level of the computer, and prints how well it does
        """;

    public int? Level { get; private set; }
    public int? EditedTable { get; private set; }
    public int? EditedLevel { get; private set; }
    public int? Frames { get; private set; }
    public string? Shot { get; private set; }
    public string? Moves { get; private set; }
    public int? Matches { get; private set; }
    public bool LogsAll { get; private set; }
    public int Width { get; private set; } = 540;
    public int Height { get; private set; } = 960;

    /// <exception cref="FormatException">The message names the word that makes no sense.</exception>
    public static Options Read(ReadOnlySpan<string> words)
    {
        var options = new Options();
        for (int i = 0; i < words.Length; i += 2)
        {
            string word = words[i], value = i + 1 < words.Length ? words[i + 1] : "";
            bool isRead = word switch
            {
                "--level" => (options.Level = Number(value)) is > ConstData.NormalLevelStartNum and not ConstData.EBLevelStartNum,
                "--edit" when value.Split(':') is ["table", var table] => (options.EditedTable = Number(table)) > 0,
                "--edit" when value.Split(':') is ["eat-ball", var level] => (options.EditedLevel = Number(level)) > 0,
                "--edit" => false,
                "--frames" => (options.Frames = Number(value)) > 0,
                "--shot" => (options.Shot = value) != "",
                "--ladder" => (options.Matches = Number(value)) > 0,
                "--log" => options.LogsAll = value == "all",
                "--play" => (options.Moves = value) != "",
                "--size" => value.Split('x') is [var width, var height] && (options.Width = Number(width)) > 0 && (options.Height = Number(height)) > 0,
                _ => throw new FormatException($"Velk does not know '{word}'.\n{Help}"),
            };
            if (!isRead) throw new FormatException($"'{value}' is no value for {word}.\n{Help}");
        }
        return options;

        static int Number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;
    }
}
