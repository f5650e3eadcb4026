namespace Core.UI;

public sealed partial class CoreUI
{
    /// <summary>The newest page on the highest layer that shows one, apart from those for debugging.</summary>
    public SceneObject? TopmostPage => PagesFromTop().FirstOrDefault();

    static CoreUI Service => Instance ?? throw new InvalidOperationException("Pages need the page service.");

    /// <summary>
    /// Shows the page of this class, on the layer that the table of pages says, as in `CoreUI.Show&lt;InboxPage&gt;()`. Home's
    /// hub brings in its screens itself, as soon as the one before lets the player go: there may be none yet when this returns.
    /// </summary>
    /// <param name="prepare">Gives it what it needs before it begins.</param>
    public static void Show<T>(Action<T>? prepare = null) where T : CoreUIPage =>
        Service.Show(typeof(T).Name, page => prepare?.Invoke((T)page));

    /// <summary>The same for a page that only data name.</summary>
    public static void Show(string key) => Service.Show(key, prepare: null);

    /// <summary>Shows a page that waits for no other, such as a popup, for whoever goes on with it.</summary>
    /// <inheritdoc cref="Show{T}(Action{T}?)"/>
    public static T ShowPage<T>(Action<T>? prepare = null) where T : CoreUIPage =>
        (T)Service.ShowPage(typeof(T).Name, page => prepare?.Invoke((T)page));

    /// <summary>The same for a page that only data name.</summary>
    public static CoreUIPage ShowPage(string key) => Service.ShowPage(key, prepare: null);

    /// <summary>Has a worker read the pages of a layer, so that they open without a stop later.</summary>
    public void ReadAhead(Layers layer) => Task.Run(() =>
    {
        foreach (var entry in Config.PageTemplatesToRegister)
            if (entry.Layer == layer) entry.Value?.Prepare();
    });

    void Show(string key, Action<CoreUIPage>? prepare)
    {
        if (FindEntry(key).Value!.Has<GameScreen>() && MainUI.Instance is { } hub) hub.Show(key, prepare);
        else ShowPage(key, prepare);
    }

    CoreUIPage ShowPage(string key, Action<CoreUIPage>? prepare) => ShowPage(key, FindEntry(key).Layer, prepare);

    /// <summary>Whether there is a page of this key.</summary>
    public bool HasPage(string key) => Config.PageTemplatesToRegister.Exists(entry => entry.Key == key);

    /// <summary>Makes a new page and shows it in front of all others of its layer.</summary>
    /// <exception cref="ArgumentException">There is no page of this key.</exception>
    public CoreUIPage ShowPage(string key, Layers layer) => ShowPage(key, layer, prepare: null);

    internal CoreUIPage ShowPage(string key, Layers layer, Action<CoreUIPage>? prepare)
    {
        var container = layers[(int)layer] ?? throw new InvalidOperationException("Pages need a safe area to be shown in.");
        var shown = FindEntry(key).Value!.Create(container, made =>
        {
            Common.CopyRectLayout(container, made);
            prepare?.Invoke(made.Get<CoreUIPage>()!);
        });
        var page = shown.Get<CoreUIPage>()!;
        (page.Layer, page.Key) = (layer, key);
        page.Construct(this);
        if (layer != Layers.Error && LengthOf(OpenClip, shown) is > 0 and var length) BlockTouches(length);
        return page;
    }

    /// <summary>Shows a page in place of the layer's newest one.</summary>
    public CoreUIPage NextPage(string key, Layers layer)
    {
        HidePage(GetCurrentPage(layer));
        return ShowPage(key, layer);
    }

    /// <summary>
    /// Hides a page. It counts until the end of the frame; if it has a clip for that, it can be seen a little longer.
    /// </summary>
    public void HidePage(SceneObject? page)
    {
        if (!page.Alive() || page.Get<Page>() is { IsShown: false }) return;
        page.Get<Page>()?.Destruct();
        // Begun first, so that the page is gone when the next press comes.
        var moving = LengthOf(CloseClip, page) is > 0 and var length ? BlockTouches(length) : null;
        Run(Close(page, moving));
    }

    public void HidePage(CoreUIPage? page) => HidePage(page.IfAlive()?.Object);

    /// <summary>Hides the oldest page of this key.</summary>
    public void HidePage(string key, Layers layer) => HidePage(FindPage(layer, page => page.Key == key));

    /// <returns>How many pages were hidden.</returns>
    public int HideAllPagesByLayer(Layers layer) => HideAllIn(layers[(int)layer]);

    /// <summary>
    /// Hides the popups and the talk of what was below them, when something else comes there. Message boxes stay until they are
    /// answered, and the cover until nobody waits any more.
    /// </summary>
    public void HidePopups()
    {
        HideAllIn(layers[(int)Layers.Overlay], static page => page is GamePage);
        HideAllPagesByLayer(Layers.Dialogue);
    }

    /// <summary>Hides message boxes too, before a battle, over which nobody wants to answer them.</summary>
    public void HideQuestions() => HideAllIn(layers[(int)Layers.Overlay], static page => page is MessageBoxOverlayPage);

    public int HideAllPages() => HideAllIn(SafeArea?.Object);

    public int HideAllPagesExceptLayer(Layers kept) =>
        Enum.GetValues<Layers>().Where(layer => layer != kept).Sum(HideAllPagesByLayer);

    public bool ContainsPage(string? key, Layers layer) => FindPage(layer, page => page.Key == key) is not null;

    public bool ContainsPage(CoreUIPage? page, Layers layer) => FindPage(layer, other => other == page) is not null;

    /// <summary>The newest page of the layer, whether it can be seen or not.</summary>
    public CoreUIPage? GetCurrentPage(Layers layer) =>
        layers[(int)layer]?.Children is { Count: > 0 } pages ? pages[^1].Get<CoreUIPage>() : null;

    public int GetLayerPageCount(Layers layer) => layers[(int)layer]?.Children.Count ?? 0;

    /// <summary>What the last page of a class left behind for the next one.</summary>
    internal object? KeptOf(Type page) => kept.GetValueOrDefault(page);

    /// <summary>A page that leaves nothing changes nothing.</summary>
    internal void Keep(Type page, object? left)
    {
        if (left is not null) kept[page] = left;
    }

    /// <summary>Lets all pages begin anew, as for another player.</summary>
    public void ForgetKept() => kept.Clear();

    internal PageTemplate FindEntry(string key)
    {
        if (pageTemplates.TryGetValue(key, out var known)) return known;
        var entry = Config.PageTemplatesToRegister.Find(entry => entry.Key == key && entry.Value?.Has<CoreUIPage>() == true);
        return pageTemplates[key] = entry ?? throw new ArgumentException($"There is no page '{key}'.", nameof(key));
    }

    CoreUIPage? FindPage(Layers layer, Predicate<CoreUIPage> wanted)
    {
        foreach (var child in layers[(int)layer]?.Children ?? default)
            if (child.Get<CoreUIPage>() is { } page && wanted(page)) return page;
        return null;
    }

    int HideAllIn(SceneObject? area, Predicate<CoreUIPage>? which = null)
    {
        var pages = new List<CoreUIPage>();
        area?.GetAll(pages, inactive: true);
        pages.RemoveAll(page => !page.IsShown || which?.Invoke(page) == false);
        foreach (var page in pages) HidePage(page);
        return pages.Count;
    }
}
