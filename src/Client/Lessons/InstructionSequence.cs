using System.Collections;

namespace Core;

/// <summary>Shows its objects one after the other as soon as it is there, each for the same time.</summary>
public sealed class InstructionSequence : InstructionArray
{
    bool running, started;

    /// <summary>Seconds.</summary>
    public float DurationPerItem { get; set; } = 2.5f;

    /// <summary>How many times it still goes through all of them; below 0 without end.</summary>
    public int RunCount { get; set; } = 1;

    public bool HasBegun => started && running;
    public bool HasEnded => started && !running;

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
                yield return Wait.Seconds(DurationPerItem);
                item.ActiveSelf = false;
            }
        running = false;
    }
}
