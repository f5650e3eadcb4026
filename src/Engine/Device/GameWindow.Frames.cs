using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Vorsk.Engine;

/// <summary>The frame loop and the events of the window itself.</summary>
public sealed unsafe partial class GameWindow
{
    /// <summary>Upper limits; the screen may be slower.</summary>
    const int FramesPerSecond = 60, FramesPerSecondInBackground = 20, FramesPerSecondMinimised = 10;

    bool exposed;

    /// <summary>How much too long the last wait was. Left alone, the screen would soon show a picture twice.</summary>
    TimeSpan overslept;

    /// <summary>
    /// The size that it got when it was turned, and the one that it had before: it goes back to that, unless the player has given
    /// it another one meanwhile.
    /// </summary>
    ((int Width, int Height) Given, (int Width, int Height) Former) turned;

    /// <summary>False for a player who is busy with another window: he needs the machine more than a smooth picture.</summary>
    public bool IsInUse { get; set; } = true;

    /// <summary>Set by the player closing the window, or by the game to end the loop.</summary>
    public bool Closing { get; set; }

    public bool Minimised => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;

    /// <summary>Nobody sees it. Wayland tells no more of a minimised one; a game that plays by itself draws on there.</summary>
    bool IsHidden => Minimised || (!IsInUse && (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_OCCLUDED) != 0);

    public bool Maximised => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0;

    public void Minimise() => SDL_MinimizeWindow(window);

    public bool FullScreen
    {
        get => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set => SDL_SetWindowFullscreen(window, value);
    }

    /// <summary>Gives it another size, in window points, as a player does who pulls at its corner.</summary>
    public void Resize(int width, int height)
    {
        SDL_SetWindowSize(window, width, height);
        // The system tells of it later, and the game may end before that.
        if (!FullScreen && !Maximised) OwnSize = (width, height);
    }

    /// <summary>
    /// Swaps width and height where the window isn't as wanted, and keeps it within the screen. One that fills the screen stays
    /// as it is, and so does any for which the player's own shape is wanted.
    /// </summary>
    public void Turn(ScreenOrientation wanted)
    {
        bool isUprightWanted = wanted is ScreenOrientation.Portrait or ScreenOrientation.PortraitUpsideDown;
        if (FullScreen || Maximised || wanted == ScreenOrientation.AutoRotation || isUprightWanted == Height > Width) return;
        int width, height, top, left, bottom, right;
        SDL_GetWindowSize(window, &width, &height);
        bool goesBack = (width, height) == turned.Given;
        var (newWidth, newHeight) = goesBack ? turned.Former : (height, width);
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &room))
        {
            Resize(newWidth, newHeight);
            return;
        }
        // Its title bar and rims need room too.
        if (!SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right)) top = left = bottom = right = 0;
        int across = room.w - left - right, down = room.h - top - bottom;
        // Wayland doesn't tell where it stands: grown downward, it might end below the screen.
        if (!goesBack && SDL_GetCurrentVideoDriver() == "wayland") down = height;
        float scale = Math.Min(1, Math.Min((float)across / newWidth, (float)down / newHeight));
        turned = (((int)(newWidth * scale), (int)(newHeight * scale)), (width, height));
        (width, height) = turned.Given;
        Resize(width, height);
        SDL_SetWindowPosition(window, room.x + left + (across - width) / 2, room.y + top + (down - height) / 2);
    }

    /// <summary>The window was minimised (true) or is shown again (false).</summary>
    public event Action<bool>? Paused;

    /// <summary>The player has come to the window (true) or has gone to another one (false).</summary>
    public event Action<bool>? FocusChanged;

    public void Run(IFrameLoop loop)
    {
        long last = Stopwatch.GetTimestamp();
        while (!Closing)
        {
            long now = Stopwatch.GetTimestamp();
            float seconds = (float)Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            last = now;
            Poll(seconds);
            loop.Update(seconds);
            if (!IsHidden && (loop.Draw() || exposed)) Present();
            exposed = false;
            WaitForNextFrame(now);
        }
    }

    /// <summary>Takes in what happened since the last frame. Only a caller with its own loop needs this.</summary>
    public void Poll(float seconds)
    {
        SystemParts.CollectEvents();
        SDL_Event e;
        while (SDL_PeepEvents(&e, 1, SDL_EventAction.SDL_GETEVENT, (uint)SDL_EventType.SDL_EVENT_FIRST,
            (uint)SDL_EventType.SDL_EVENT_LAST) > 0) Handle(e);
        Input.NextFrame(seconds);
        SyncTextInput();
    }

    /// <summary>How many pictures a second the screen shows; 0 where it doesn't tell.</summary>
    float ScreenRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode == null ? 0 : mode->refresh_rate;
        }
    }

    /// <summary>
    /// A screen of 75 pictures a second would show every fourth of 60 twice, and all that moves would jerk. So a faster screen gets
    /// a few more, each of which stands equally long.
    /// </summary>
    internal static float LimitFor(float screenRate)
    {
        // Some have 119.88 and the like.
        const float nearly = 0.01f;
        return screenRate <= FramesPerSecond
            ? FramesPerSecond : screenRate / MathF.Floor(screenRate / FramesPerSecond + nearly);
    }

    void WaitForNextFrame(long frameStart)
    {
        float rate = IsHidden ? FramesPerSecondMinimised : IsInUse ? LimitFor(ScreenRate) : FramesPerSecondInBackground;
        var rest = TimeSpan.FromSeconds(1.0 / rate) - Stopwatch.GetElapsedTime(frameStart) - overslept;
        overslept = default;
        if (rest <= TimeSpan.Zero) return;
        long start = Stopwatch.GetTimestamp();
        // A more precise wait would wake the processor every millisecond.
        SDL_DelayNS((ulong)rest.TotalNanoseconds);
        overslept = Stopwatch.GetElapsedTime(start) - rest;
    }

    void Handle(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                Closing = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                FitPicture();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                exposed = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Paused?.Invoke(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                Paused?.Invoke(false);
                break;
            default:
                HandleInput(e);
                break;
        }
    }
}
