namespace KelGameLogic;

public sealed partial class GameLogicFacade
{
    /// <summary>
    /// Computes up to a step. A command that came late for a step already computed makes all steps from there on run again.
    /// </summary>
    /// <returns>The commands executed on the way.</returns>
    public IReadOnlyList<PlayerActionData> StepTo(uint step)
    {
        lock (stepLock)
        {
            List<PlayerActionData>? executed = null;
            uint first = FirstStepToCompute(step);
            for (uint tag = first; tag <= step && IsRunning; tag++) Compute(tag, ref executed);
            Inbox.AdvancePast(step);
            return executed ?? (IReadOnlyList<PlayerActionData>)[];
        }
    }

    /// <summary>Step 1 has no world before it and can't run again. It needn't: no command is valid in it.</summary>
    uint FirstStepToCompute(uint step)
    {
        uint first = Inbox.EarliestPendingTag;
        if (first == 1 && step > 1) first = 2;
        if (first != 0 && step + 2 >= SnapshotCount) first = Math.Max(first, step + 2 - SnapshotCount);
        return first == 0 || first > step ? step : first;
    }

    void Compute(uint tag, ref List<PlayerActionData>? executed)
    {
        random = new StepRandom(tag);
        CurrentStep = tag;
        var state = tag < 2 ? history!.GetState(tag) : history!.AdvanceTo(tag);
        if (state == null) return;
        Current = state;
        var before = tag > 1 ? history!.GetState(tag - 1)! : state;
        if (tag > 1 && Space.Tag != tag - 1) Space.Rebuild(before);
        Walls.Follow(state.Mission, before);
        foreach (var command in Inbox.ActionsAt(tag))
        {
            if (!command.IsValid(state)) continue;
            command.Execute(state);
            (executed ??= []).Add(command);
        }
        state.Advance();
    }
}
