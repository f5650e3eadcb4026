namespace Vorsk.Client;

/// <summary>
/// The base of home's screens. The hub shows one at a time between its bars, as the table of pages says: with a title, a lit tab,
/// a way back.
/// </summary>
public abstract class GameScreen : GamePage
{
    protected static MainUI Hub => MainUI.Instance ?? throw new InvalidOperationException("Home's screens need their hub.");

    /// <summary>It is on its way in.</summary>
    [NotAuthored] public bool IsArriving { get; internal set; }

    /// <summary>What stands beside the arrow, where the table of pages can't say it.</summary>
    public virtual string? Title => null;

    /// <summary>The player has chosen something else since it came: whoever leads here brings it in anew.</summary>
    protected internal virtual bool IsOutdated => false;

    /// <summary>The player can't leave for another screen by any way: his battle begins, or others count on him.</summary>
    protected internal virtual bool HoldsPlayer => false;

    /// <summary>He is about to leave. A screen on which he would lose something asks him first.</summary>
    protected internal virtual void LetGo(Action go) => go();

    /// <summary>
    /// Goes back to the screen before; nothing happens on one from which no way leads back, nor while home is being left.
    /// </summary>
    public override bool Back() => MainUI.Instance is { } hub && hub.GoBack();

    /// <summary>The screen has come in and stands still.</summary>
    protected internal virtual void PlayOnFinishEnter() { }
}
