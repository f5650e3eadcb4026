namespace Vorsk.Client;

/// <summary>Holds in one step of every so many, whatever happens there.</summary>
public sealed class PeriodicCondition : TutorialBattleCondition
{
    public uint StartTag { get; set; }

    /// <summary>Steps from one time to the next. Without it the condition never holds.</summary>
    public uint Interval { get; set; }

    /// <summary>How many times; 0 for always.</summary>
    public int LoopCount { get; set; }

    public override bool IsConditionTriggered(uint tag)
    {
        if (tag < StartTag || Interval == 0 || (tag - StartTag) % Interval != 0) return false;
        return LoopCount == 0 || (tag - StartTag) / Interval < LoopCount;
    }
}

/// <summary>Never holds: how a battle ends is told elsewhere.</summary>
public sealed class BattleEndCondition : TutorialBattleCondition
{
    public override bool IsConditionTriggered(uint tag) => false;
}
