using System.Collections;

namespace Core;

/// <summary>Shows its objects one after the other as soon as it is there, each for the same time.</summary>
public sealed class InstructionSequence : InstructionArray
{
    /// <summary>Seconds in which nobody has seen an object yet, as when he presses several times.</summary>
    const float Glimpse = 0.5f;

    bool running, started;
    float shownFor;

    /// <summary>Seconds.</summary>
    public float DurationPerItem { get; set; } = 2.5f;

    /// <summary>How many times it still goes through all of them; below 0 without end.</summary>
    public int RunCount { get; set; } = 1;

    public bool HasBegun => started && running;
    public bool HasEnded => started && !running;

    /// <summary>The next object comes at once.</summary>
    public void GoOn()
    {
        if (shownFor >= Glimpse) shownFor = DurationPerItem;
    }

    protected override void Started()
    {
        base.Started();
        Run(ShowAll());
    }

    IEnumerator ShowAll()
    {
        (started, running) = (true, true);
        for (; RunCount != 0 && Sequence.Count > 0; RunCount--)
            foreach (var item in Sequence)
            {
                item.ActiveSelf = true;
                for (shownFor = 0; shownFor < DurationPerItem; shownFor += Time.Delta) yield return null;
                item.ActiveSelf = false;
            }
        running = false;
    }
}
