namespace Vorsk.Client;

/// <summary>A condition that can be spent once it has held.</summary>
public abstract class OnceCondition : TutorialBattleCondition
{
    bool internalTriggered;

    public bool TriggerOnce { get; set; }

    /// <summary>The battle with whose beginning it can hold again; 0 for any.</summary>
    public uint ResetTutorialBattleNo { get; set; } = 1;

    public override bool AlreadyTriggered => internalTriggered;

    public override bool IsConditionTriggered(uint tag)
    {
        if (!base.IsConditionTriggered(tag) || TriggerOnce && internalTriggered || !Holds(tag)) return false;
        internalTriggered = true;
        return Trigger(tag);
    }

    public override void Reset(uint resetTutorialBattleNo)
    {
        base.Reset(resetTutorialBattleNo);
        if (ResetTutorialBattleNo == 0 || ResetTutorialBattleNo == resetTutorialBattleNo) internalTriggered = false;
    }

    protected abstract bool Holds(uint tag);
}

/// <summary>All of several hold in the same step.</summary>
public sealed class ConditionAndGroup : OnceCondition
{
    public ConditionAndGroup() => TriggerOnce = true;

    public List<TutorialBattleCondition> ConditionList { get; set; } = [];

    public override void Reset(uint resetTutorialBattleNo)
    {
        base.Reset(resetTutorialBattleNo);
        foreach (var condition in ConditionList) condition.Reset(resetTutorialBattleNo);
    }

    /// <summary>What a member knows from earlier steps doesn't count.</summary>
    protected override bool Holds(uint tag) => ConditionList.TrueForAll(condition =>
    {
        condition.Reset(0);
        return condition.IsConditionTriggered(tag);
    });
}

/// <summary>A hero lies on the ground, or stands.</summary>
public sealed class HeroDieCondition : OnceCondition
{
    /// <summary>0 for any of the player's.</summary>
    public uint HeroID { get; set; }
    public bool TriggerOnAlive { get; set; }

    protected override bool Holds(uint tag)
    {
        if (HeroID != 0) return IsMeant(HeroID, tag);
        return StateAt(tag)?.OwnPlayer()?.HeroIds.Any(hero => IsMeant(hero, tag)) == true;
    }

    bool IsMeant(uint hero, uint tag) => HeroAt(hero, tag) is { } state && state.IsDead != TriggerOnAlive;
}
