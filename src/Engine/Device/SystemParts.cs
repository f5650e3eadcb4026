using SDL;
using static SDL.SDL3;

namespace Vorsk.Engine;

/// <summary>
/// The parts of SDL that the game opens: the window's on the frame's thread, and the sound's on a worker, as that takes its time. SDL
/// has no guard of its own here: collecting events while a part goes would write into memory that was just freed.
/// </summary>
static class SystemParts
{
    static readonly Lock gate = new();

    public static bool Open(SDL_InitFlags part)
    {
        lock (gate) return SDL_InitSubSystem(part);
    }

    public static void Close(SDL_InitFlags part)
    {
        lock (gate) SDL_QuitSubSystem(part);
    }

    /// <summary>While a part comes or goes, events wait for a later frame.</summary>
    public static void CollectEvents()
    {
        if (!gate.TryEnter()) return;
        try { SDL_PumpEvents(); }
        finally { gate.Exit(); }
    }
}
