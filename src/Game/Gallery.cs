using Vorsk.Client;
using Vorsk.Engine;

namespace Vorsk.Game;

/// <summary>Shows the scenes of the gallery folder one by one. The keys page up and page down turn its pages.</summary>
sealed class Gallery : IGamePart
{
    const string Folder = "gallery/";

    /// <summary>Long enough for what moves to come to rest or to be seen moving.</summary>
    const float SecondsPerPage = 1.5f;

    /// <summary>A page that took long to build has still to be seen moving.</summary>
    public float LongestFrame => 0.1f;

    readonly GameHost host;
    readonly GameOptions options;
    readonly string[] pages;
    readonly List<HeroStand> stands = [];
    int page;
    float shownFor;

    public Gallery(GameHost host, GameOptions options)
    {
        (this.host, this.options) = (host, options);
        pages = [.. host.Scene.Templates.Names
            .Where(name => name.StartsWith(Folder + options.GalleryPages, StringComparison.OrdinalIgnoreCase))
            .Order(StringComparer.Ordinal)];
        if (pages.Length == 0)
            throw new FormatException($"The gallery has no page whose name begins with '{options.GalleryPages}'.");
        host.Scene.Load(pages[0]);
    }

    public void Update(float seconds)
    {
        shownFor = IsComing() ? 0 : shownFor + seconds;
        if (host.Input.KeyDown(Key.PageDown)) Turn(page + 1);
        if (host.Input.KeyDown(Key.PageUp)) Turn(page - 1);
        if (shownFor < SecondsPerPage || (options.Shots == null && !options.ExitAtEnd)) return;

        if (options.Shots is { } folder)
            host.SavePicture(Path.Combine(folder, pages[page][Folder.Length..].Replace('/', '-') + ".png"));
        if (page < pages.Length - 1) Turn(page + 1);
        else if (options.ExitAtEnd) host.Window.Closing = true;
    }

    /// <summary>Whether the page still waits for pictures or models.</summary>
    bool IsComing()
    {
        stands.Clear();
        host.Scene.GetAll(stands);
        return !host.IsComplete || UITextureManager.Instance.IsWaiting || stands.Exists(static stand => stand.IsLoading)
            || host.Scene.Get<ISlowSample>() is { IsReady: false };
    }

    void Turn(int to)
    {
        page = Math.Clamp(to, 0, pages.Length - 1);
        shownFor = 0;
        // Pages that need the game's page service bring one of their own.
        if (Core.UI.CoreUI.Instance is { } service) service.Object.SurvivesLoads = false;
        host.Scene.Load(pages[page]);
    }
}
