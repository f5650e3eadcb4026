using System.Collections;

namespace Core.UI;

/// <summary>
/// The base of all pages, popups and screens of the game. Whatever a page has begun, its questions to the server too, ends with
/// it.
/// </summary>
public abstract class GamePage : CoreUIPage
{
    readonly Questions questions = new();
    readonly List<MessageBoxOverlayPage> boxes = [];

    /// <summary>The page has come, and its parts are there.</summary>
    /// <param name="kept">What the last page of this kind left behind; null if there was none.</param>
    protected virtual void Enter(object? kept) { }

    /// <summary>The page goes.</summary>
    /// <returns>What the next page of this kind begins with, such as the chosen tab.</returns>
    protected virtual object? Leave() => null;

    /// <summary>The player wants to go back: by the back key, or by the page's own cross or arrow.</summary>
    /// <returns>Whether that was meant for the page.</returns>
    public virtual bool Back()
    {
        Close();
        return true;
    }

    public void Close() => Manager.HidePage(this);

    /// <inheritdoc cref="Questions.Ask"/>
    protected void Ask<T>(Message<T> message, Action<T> then, Func<NETWORKCONSTANTS, bool>? refused = null) where T : class =>
        questions.Ask(message, then, refused);

    /// <summary>Asks as well, and ends when there is an answer or a refusal: a step for routines.</summary>
    protected internal IEnumerator AskAndWait<T>(Message<T> message, Action<T> then) where T : class
    {
        bool ended = false;
        Ask(message, answer => { then(answer); ended = true; }, _ => { ended = true; return false; });
        while (!ended) yield return null;
    }

    /// <inheritdoc cref="Questions.AskQuietly"/>
    protected void AskQuietly<T>(Message<T> message, Action<T> then, Func<NETWORKCONSTANTS, bool>? refused = null)
        where T : class => questions.AskQuietly(message, then, refused);

    /// <summary>
    /// Lets a box go with the page at the latest, for a page that can end while the player reads: after that nothing comes of an
    /// answer.
    /// </summary>
    protected internal void Hold(MessageBoxOverlayPage box)
    {
        boxes.RemoveAll(static old => !old.Alive());
        boxes.Add(box);
    }

    /// <summary>Hides the boxes that the page holds.</summary>
    protected void HideBoxes()
    {
        foreach (var box in boxes) Manager.HidePage(box);
        boxes.Clear();
    }

    public sealed override void OnShowPage() => Enter(Manager.KeptOf(GetType()));

    public sealed override void OnHidePage()
    {
        // It can still be seen for a moment, as a screen that slides away.
        StopAll();
        questions.Close();
        HideBoxes();
        Manager.Keep(GetType(), Leave());
    }

    public sealed override bool OnCancelPage() => Back();

    /// <summary>Also when a whole scene goes, and the page with it.</summary>
    protected override void Removed()
    {
        base.Removed();
        questions.Close();
    }
}
