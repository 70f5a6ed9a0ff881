using SDL;
using static SDL.SDL_Keycode;

namespace Engine.Desktop;

/// <summary>The game's names for the keys of a keyboard, by what is printed on them.</summary>
internal static class KeyNames
{
    private static readonly Dictionary<SDL_Keycode, Key> Names = new()
    {
        [SDLK_ESCAPE] = Key.Escape, [SDLK_AC_BACK] = Key.Escape, [SDLK_RETURN] = Key.Enter, [SDLK_KP_ENTER] = Key.Enter, [SDLK_TAB] = Key.Tab,
        [SDLK_BACKSPACE] = Key.Backspace, [SDLK_DELETE] = Key.Delete, [SDLK_SPACE] = Key.Space,
        [SDLK_LEFT] = Key.Left, [SDLK_RIGHT] = Key.Right, [SDLK_UP] = Key.Up, [SDLK_DOWN] = Key.Down,
        [SDLK_HOME] = Key.Home, [SDLK_END] = Key.End, [SDLK_PAGEUP] = Key.PageUp, [SDLK_PAGEDOWN] = Key.PageDown,
        [SDLK_LSHIFT] = Key.Shift, [SDLK_RSHIFT] = Key.Shift, [SDLK_LCTRL] = Key.Control, [SDLK_RCTRL] = Key.Control,
        [SDLK_LALT] = Key.Alt, [SDLK_RALT] = Key.Alt, [SDLK_LGUI] = Key.Command, [SDLK_RGUI] = Key.Command,
        [SDLK_MINUS] = Key.Minus, [SDLK_EQUALS] = Key.Equals, [SDLK_COMMA] = Key.Comma, [SDLK_PERIOD] = Key.Period, [SDLK_SLASH] = Key.Slash,
        [SDLK_BACKSLASH] = Key.Backslash, [SDLK_SEMICOLON] = Key.Semicolon, [SDLK_APOSTROPHE] = Key.Quote,
        [SDLK_LEFTBRACKET] = Key.LeftBracket, [SDLK_RIGHTBRACKET] = Key.RightBracket, [SDLK_GRAVE] = Key.Backquote,
    };

    /// <summary><see cref="Key.None"/> for a key that the game has no name for.</summary>
    public static Key Of(SDL_Keycode code) => code switch
    {
        >= SDLK_A and <= SDLK_Z => Key.A + (int)(code - SDLK_A),
        >= SDLK_0 and <= SDLK_9 => Key.D0 + (int)(code - SDLK_0),
        >= SDLK_F1 and <= SDLK_F12 => Key.F1 + (int)(code - SDLK_F1),
        _ => Names.GetValueOrDefault(code),
    };
}
