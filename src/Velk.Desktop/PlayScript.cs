using System.Globalization;
using System.Numerics;
using Engine;
using Engine.Testing;

namespace Velk.Desktop;

/// <summary>
/// Plays the game by a few written words, for developers who want to see how it looks after some moves:
/// <c>wait 4; click Start; drag 540 900 0 -300; shot map.png</c>. Places are in units of the screen, from its lower left corner.
/// </summary>
internal sealed class PlayScript(GameHost game, Action<string> takePicture)
{
    public const string Help = """
              wait SECONDS                    lets the game go on
              await NAME                      the same as fast as a clock goes, until a widget is there: for answers of a server
              click NAME, click X Y           presses a widget, by its name or text, or a place, counted from the lower left of a screen 1080 wide
              drag X Y DX DY [SECONDS]        presses, moves by (DX, DY), lets go
              press X Y, move X Y, release    the same in parts
              key NAME                        strikes a key, such as Escape
              shot FILE.png                   writes a picture
        """;

    private const float FrameSeconds = 1 / 60f, LongestWait = 20;

    private readonly Hand hand = new(game) { FrameSeconds = FrameSeconds };

    /// <exception cref="FormatException">The message names the move that makes no sense, or the widget that is not there.</exception>
    public void Play(string moves)
    {
        foreach (string move in moves.Split([';', '\n'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)) Do(move);
    }

    private void Do(string move)
    {
        string verb = move.Split(' ')[0], rest = move[verb.Length..].Trim();
        float[]? numbers = Numbers(rest);
        switch (verb, numbers)
        {
            case ("wait", [var seconds]): hand.Wait(seconds); break;
            case ("await", _) when rest != "": Await(rest); break;
            case ("click", [var x, var y]): hand.Click(new Vector2(x, y)); break;
            case ("click", _) when rest != "":
                hand.Click(hand.TryFind(rest) ?? throw new FormatException($"The player sees no '{rest}' to click."));
                break;
            case ("drag", [var x, var y, var dx, var dy]): hand.Drag(new Vector2(x, y), new(dx, dy)); break;
            case ("drag", [var x, var y, var dx, var dy, var seconds]):
                hand.Drag(new Vector2(x, y), new(dx, dy), Math.Max(1, (int)(seconds / FrameSeconds)));
                break;
            case ("press", [var x, var y]): hand.Press(new(x, y)); break;
            case ("move", [var x, var y]): hand.MoveTo(new(x, y)); break;
            case ("release", []): hand.Release(); break;
            case ("key", _) when Enum.TryParse(rest, out Key key): hand.Strike(key); break;
            case ("shot", _) when rest != "": takePicture(rest); break;
            default: throw new FormatException($"'{move}' is no move. These are:\n{Help}");
        }
    }

    private void Await(string widget)
    {
        for (float left = LongestWait; hand.TryFind(widget) == null; left -= FrameSeconds)
        {
            if (left <= 0) throw new FormatException($"The player has waited in vain for '{widget}'.");
            game.Step(FrameSeconds);
            Thread.Sleep(TimeSpan.FromSeconds(FrameSeconds));
        }
    }

    /// <summary>Null when some word is none.</summary>
    private static float[]? Numbers(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[words.Length];
        for (int i = 0; i < words.Length; i++)
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])) return null;
        return numbers;
    }
}
