using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Tells a game what the player's hands do in its window.</summary>
internal sealed unsafe class InputReporter(Input input)
{
    /// <summary>Fingers on the display; the first one plays the mouse, the others have their place in the list as their number.</summary>
    private readonly List<SDL_FingerID?> fingers = [];

    private (int Width, int Height) size = (1, 1);
    private PhonePlace place = PhonePlace.In(1, 1);

    /// <summary>Pixels of one of the units in which the system reports the mouse.</summary>
    private float density = 1;

    public void Fit(int width, int height, float pixelDensity) =>
        (size, place, density) = ((width, height), PhonePlace.In(width, height), pixelDensity);

    /// <summary>Takes an event if it is about the player's hands.</summary>
    public void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when happened.motion.which != SDL_TOUCH_MOUSEID:
                input.ReportMove(At(happened.motion.x, happened.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.which != SDL_TOUCH_MOUSEID:
                Vector2 position = At(happened.button.x, happened.button.y);
                if (happened.button.down && !IsOnScreen(position)) break;
                input.ReportMove(position);
                int button = happened.button.Button switch { SDLButton.SDL_BUTTON_LEFT => 0, SDLButton.SDL_BUTTON_RIGHT => 1, SDLButton.SDL_BUTTON_MIDDLE => 2, _ => -1 };
                input.ReportButton(button, happened.button.down);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                input.ReportWheel(happened.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                if (KeyNames.Of(happened.key.key) is var key and not Key.None) input.ReportKey(key, happened.key.down, happened.key.repeat);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                input.ReportText(happened.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeFinger(happened.tfinger, happened.Type);
                break;
        }
    }

    /// <summary>A place on the game's screen, as the system counts within the window.</summary>
    public SDL_Rect ToWindow(Rect screen)
    {
        float scale = place.PixelsPerUnit / density;
        return new()
        {
            x = (int)(place.Pixels.X / density + screen.X * scale),
            y = (int)((size.Height - place.Pixels.Y) / density - (screen.Y + screen.Height) * scale),
            w = (int)(screen.Width * scale),
            h = (int)(screen.Height * scale),
        };
    }

    private void TakeFinger(in SDL_TouchFingerEvent finger, SDL_EventType type)
    {
        Vector2 position = place.ToScreen(finger.x * size.Width, finger.y * size.Height, size.Height);
        int number = fingers.IndexOf(finger.fingerID);
        bool isDown = type == SDL_EventType.SDL_EVENT_FINGER_DOWN, isUp = type is SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED;
        if (number < 0)
        {
            if (!isDown || !IsOnScreen(position)) return;
            number = fingers.IndexOf(null);
            if (number < 0) fingers.Add(null);
            if (number < 0) number = fingers.Count - 1;
            fingers[number] = finger.fingerID;
        }
        if (isUp) fingers[number] = null;

        if (number > 0) input.ReportTouch(number, position, isDown ? TouchPhase.Began : isUp ? TouchPhase.Ended : TouchPhase.Moved);
        else
        {
            input.ReportMove(position);
            if (isDown || isUp) input.ReportButton(0, isDown);
        }
    }

    /// <summary>What is pressed beside the phone means nothing to the game; a hand that pulls may go there.</summary>
    private bool IsOnScreen(Vector2 position) => position == Vector2.Clamp(position, Vector2.Zero, place.ScreenSize);

    private Vector2 At(float x, float y) => place.ToScreen(x * density, y * density, size.Height);
}
