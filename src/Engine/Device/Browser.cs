using static SDL.SDL3;

namespace Vorsk.Engine;

/// <summary>The program that the player reads web pages with.</summary>
public static class Browser
{
    /// <summary>Opens an address, also one for mail. The system gets it as it is, never as a command.</summary>
    public static void Open(string address)
    {
        if (!SDL_OpenURL(address)) Log.Warning($"'{address}' can't be opened: {SDL_GetError()}");
    }
}
