using System.Collections;

namespace Core.UI;

/// <summary>How pages come and go, and how the back key finds the one that it is meant for.</summary>
public sealed partial class CoreUI
{
    /// <summary>Clips that a page may have. Nothing below the error boxes can be touched while one of them plays.</summary>
    const string OpenClip = "Open", CloseClip = "Close";

    /// <summary>Two presses within it can be one slow double click.</summary>
    const float DoubleClickSeconds = 0.5f;

    int moving;

    /// <summary>The player has something to answer, or waits for the server.</summary>
    public bool IsAsking => App.IsWaiting || TopmostPage?.Get<MessageBoxOverlayPage>() is not null;

    /// <summary>Does what the back key does to a page.</summary>
    /// <returns>Whether that used the key up.</returns>
    public bool CancelPage(SceneObject? page) => IsCancelBlocked() || page?.Get<Page>()?.OnCancelPage() == true;

    /// <returns>Whether the key was used up.</returns>
    bool GoBack() => IsCancelBlocked() || FoldList() || LeavePage() || App.IsWaiting;

    /// <summary>An unfolded list lies over all pages.</summary>
    bool FoldList()
    {
        var lists = new List<DropDown>();
        SafeArea?.Object.GetAll(lists);
        var open = lists.Find(static list => list.IsOpen);
        open?.Toggle();
        return open is not null;
    }

    /// <summary>The first page from above that wants the key gets it, and nobody else.</summary>
    bool LeavePage()
    {
        foreach (var page in PagesFromTop())
        {
            if (App.IsWaiting && page.Parent != layers[(int)Layers.Error]) break;
            if (!CancelPage(page)) continue;
            // As with its cross. A page that stays has nothing to tell, or a sound of its own.
            if (page.Get<Page>() is { IsShown: false }) this.Play(UISoundType.Common_Cancel);
            return true;
        }
        return false;
    }

    IEnumerable<SceneObject> PagesFromTop()
    {
        for (var layer = Layers.Error; layer >= Layers.Menu; layer--)
        {
            if (layers[(int)layer] is not { ActiveInHierarchy: true } container) continue;
            for (int i = container.Children.Count - 1; i >= 0; i--)
                if (container.Children[i].ActiveSelf) yield return container.Children[i];
        }
    }

    /// <summary>Takes a hidden page away, after its last clip if it has one, and tells the one that comes to light.</summary>
    IEnumerator Close(SceneObject page, Routine? moving)
    {
        var layer = page.Parent!;
        bool wasOnTop = layer.Children[^1] == page;
        if (moving is not null)
        {
            page.Get<Animator>()!.Play(CloseClip);
            yield return null;
            page.SetParent(closing);
            yield return moving;
        }
        page.Destroy();
        if (wasOnTop && layer.Children.LastOrDefault(static other => other.Get<Page>() is { IsShown: true }) is { } below)
            below.Get<CoreUIPage>()?.OnPopupOnTopIsClosed();
    }

    /// <summary>Until a page stands.</summary>
    internal Routine BlockTouches(float seconds) => Run(Block(seconds));

    /// <summary>After a button that goes away when it is pressed: a second press isn't meant for what comes to its place.</summary>
    internal void IgnoreDoubleClick() => BlockTouches(DoubleClickSeconds);

    IEnumerator Block(float seconds)
    {
        if (moving++ == 0) App.EnableUIEventSystem(App.DISABLE_FACTOR.MOVING_PAGE, disable: true);
        try { yield return Wait.UnscaledSeconds(seconds); }
        finally
        {
            if (--moving == 0) App.EnableUIEventSystem(App.DISABLE_FACTOR.MOVING_PAGE, disable: false);
        }
    }

    /// <summary>Seconds; 0 if nobody would see it.</summary>
    static float LengthOf(string clip, SceneObject page) => page.ActiveInHierarchy ? page.Get<Animator>()?.Length(clip) ?? 0 : 0;
}
