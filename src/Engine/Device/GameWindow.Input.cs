using System.Numerics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Vorsk.Engine;

/// <summary>Hands the system's input events to <see cref="Input"/>.</summary>
public sealed unsafe partial class GameWindow
{
    /// <summary>Fingers of a touch screen follow the mouse, which is finger 0.</summary>
    const int Mouse = 0;
    readonly List<SDL_FingerID> fingers = [];
    SKRectI? typingArea;
    ulong touchpadUntil;

    void HandleInput(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                Input.PressKey((Key)e.key.scancode, e.key.repeat);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                Input.ReleaseKey((Key)e.key.scancode);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Type(e.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Input.Compose(e.edit.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Input.Press(Mouse, Pixels(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Input.Release(Mouse, Pixels(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.Hover(Pixels(e.motion.x, e.motion.y));
                Input.Move(Mouse, Input.Pointer);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.Roll(Notches(e.wheel));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                Input.Press(FingerNumber(e.tfinger.fingerID), PicturePoint(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Input.Move(FingerNumber(e.tfinger.fingerID), PicturePoint(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                int finger = FingerNumber(e.tfinger.fingerID);
                Input.Release(finger, PicturePoint(e.tfinger));
                fingers[finger - 1] = default;
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                LetGo();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                LetGo();
                // Xwayland shows no more than one picture a second of a covered window, and each would be waited for.
                SDL_GL_SetSwapInterval(0);
                FocusChanged?.Invoke(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                SDL_GL_SetSwapInterval(1);
                FocusChanged?.Invoke(true);
                break;
        }
    }

    void LetGo()
    {
        Input.LetGo();
        fingers.Clear();
    }

    static string? NameKey(Key key) =>
        SDL_GetKeyName(SDL_GetKeyFromScancode((SDL_Scancode)key, SDL_Keymod.SDL_KMOD_NONE, key_event: true));

    /// <summary>
    /// Wheels turn by whole notches, or by 120ths of them. Any other number is the way of two fingers on a touchpad. The system
    /// makes a notch of a few points, and lists would run away from under them. One in 64 of their ways looks like a wheel's:
    /// what follows at once is theirs, too.
    /// </summary>
    Vector2 Notches(SDL_MouseWheelEvent wheel)
    {
        const float wheelParts = 120, touchpadShare = 1f / 6;
        const ulong pause = 200_000_000;
        Vector2 rolled = new(wheel.x, wheel.y), parts = rolled * wheelParts;
        if (Vector2.Distance(parts, Vector2.Round(parts)) >= 0.01f) touchpadUntil = wheel.timestamp + pause;
        return wheel.timestamp < touchpadUntil ? rolled * touchpadShare : rolled;
    }

    /// <summary>The system counts downward, the game upward.</summary>
    Vector2 Pixels(float x, float y) => new(x * Density, Height - y * Density);

    Vector2 PicturePoint(in SDL_TouchFingerEvent e) => new(e.x * Width, (1 - e.y) * Height);

    /// <summary>Small numbers that stay with a finger while it is down, as the system's own are large and arbitrary.</summary>
    int FingerNumber(SDL_FingerID id)
    {
        int at = fingers.IndexOf(id);
        if (at < 0) at = fingers.IndexOf(default);
        if (at < 0)
        {
            at = fingers.Count;
            fingers.Add(id);
        }
        fingers[at] = id;
        return at + 1;
    }

    /// <summary>Text input is on only while a text field asks for it: it opens on-screen keyboards and input methods.</summary>
    void SyncTextInput()
    {
        if (Input.TextArea == typingArea) return;
        typingArea = Input.TextArea;
        if (typingArea is not { } area)
        {
            SDL_StopTextInput(window);
            return;
        }
        float points = 1 / Density;
        var place = new SDL_Rect
        {
            x = (int)(area.Left * points),
            y = (int)(area.Top * points),
            w = (int)(area.Width * points),
            h = (int)(area.Height * points),
        };
        SDL_SetTextInputArea(window, &place, 0);
        if (!SDL_TextInputActive(window)) SDL_StartTextInput(window);
    }
}
