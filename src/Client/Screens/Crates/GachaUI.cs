namespace Vorsk.Client;

/// <summary>Covers the screen while a crate opens, and until whoever opened it shows what it held.</summary>
public sealed class GachaUI : GamePage
{
    /// <summary>What opens a crate; it lies in a bundle of its own.</summary>
    public Template? Animation { get; set; }
    public long Crate { get; set; }
    public (string Title, string Place) Words { get; set; }

    public bool IsOpen { get; private set; }

    /// <summary>The player wants to see all that it holds at once.</summary>
    public bool IsSkip { get; private set; }

    /// <summary>Every key opens the crate, this one too.</summary>
    public override bool Back() => true;

    protected override void Enter(object? kept)
    {
        var made = Animation!.Create(Object);
        if (made.Get<AnimationNotifier>() is { } notifier) notifier.AnimationFinishCallback += Finish;
        made.Get<CrateStage>()?.Show(Crate, Words);
    }

    void Finish(AnimationNotifier notifier)
    {
        (IsOpen, IsSkip) = (true, notifier.IsSkip);
    }
}
