using System.Numerics;
using SDL;

namespace Engine.Desktop.Tests.Window;

public sealed class InputReporterTests : IDisposable
{
    private readonly GameHost game = new();
    private readonly InputReporter reporter;

    /// <summary>A window of 500 x 480 units on a display with two pixels a unit: the phone takes 540 x 960 pixels from x 230 on.</summary>
    public InputReporterTests()
    {
        reporter = new(game.Input);
        reporter.Fit(1000, 960, 2);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_mouse_is_found_on_the_phones_screen()
    {
        Take(new SDL_Event { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, x = 250, y = 120, button = 1, down = true } });

        Assert.Equal(new Vector2(540, 1440), game.Input.Pointer);
        Assert.True(game.Input.WasPressed());
        Assert.Equal(TouchPhase.Began, Assert.Single(game.Input.Touches).Phase);
    }

    [Fact]
    public void A_press_beside_the_phone_is_none_but_a_pull_may_end_there()
    {
        Take(Button(100, true));
        Assert.False(game.Input.IsDown());
        Take(Button(100, false), Button(250, true));
        Assert.True(game.Input.IsDown());
        Take(Button(100, false));
        Assert.True(game.Input.WasReleased());

        static SDL_Event Button(float x, bool isDown) => new()
        {
            button = new() { type = isDown ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, x = x, y = 120, button = 1, down = isDown },
        };
    }

    [Fact]
    public void The_first_finger_is_the_mouse_and_further_ones_have_numbers()
    {
        Take(Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 77, 0.5f), Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 12, 0.25f));
        Assert.True(game.Input.IsDown());
        Assert.Equal([0, 1], game.Input.Touches.Select(touch => touch.Id));
        Assert.Equal([960, 1440], game.Input.Touches.Select(touch => touch.Position.Y));

        Take(Finger(SDL_EventType.SDL_EVENT_FINGER_UP, 77, 0.5f));
        Take(Finger(SDL_EventType.SDL_EVENT_FINGER_MOTION, 12, 0.75f));
        Assert.False(game.Input.IsDown());
        Assert.Equal((1, 480), (Assert.Single(game.Input.Touches).Id, game.Input.Touches[0].Position.Y));

        static SDL_Event Finger(SDL_EventType type, ulong id, float y) => new() { tfinger = new() { type = type, fingerID = (SDL_FingerID)id, x = 0.5f, y = y } };
    }

    [Fact]
    public void Keys_have_the_games_names_and_the_back_key_is_escape()
    {
        (SDL_Keycode Code, Key Key)[] keys =
        [
            (SDL_Keycode.SDLK_ESCAPE, Key.Escape), (SDL_Keycode.SDLK_AC_BACK, Key.Escape), (SDL_Keycode.SDLK_A, Key.A), (SDL_Keycode.SDLK_Z, Key.Z),
            (SDL_Keycode.SDLK_0, Key.D0), (SDL_Keycode.SDLK_9, Key.D9), (SDL_Keycode.SDLK_F12, Key.F12), (SDL_Keycode.SDLK_KP_ENTER, Key.Enter),
        ];
        foreach ((SDL_Keycode code, Key key) in keys)
        {
            Take(new SDL_Event { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = code, down = true } });
            Assert.True(game.Input.WasPressed(key), $"{code}");
            Take(new SDL_Event { key = new() { type = SDL_EventType.SDL_EVENT_KEY_UP, key = code } });
            Assert.False(game.Input.IsDown(key), $"{code}");
        }
    }

    private void Take(params ReadOnlySpan<SDL_Event> events)
    {
        foreach (SDL_Event happened in events) reporter.Take(happened);
        game.Step();
    }
}
