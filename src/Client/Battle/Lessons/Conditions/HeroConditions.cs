using KelGameLogic;

namespace Vorsk.Client;

/// <summary>A hero has lost a part of his health.</summary>
public sealed class HeroHealthCondition : TutorialBattleCondition
{
    uint startTag;

    /// <summary>0 for the one that the player steers.</summary>
    public uint HeroID { get; set; }
    public int MissingHealth { get; set; }

    /// <summary>Counts the share below in place of the number above.</summary>
    public bool UsePercent { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float MissingHealthPercent { get; set; }

    /// <summary>Steps after which it can hold again.</summary>
    public uint Delay { get; set; }

    public override bool IsConditionTriggered(uint tag)
    {
        bool isRested = startTag <= tag && tag - startTag >= Delay;
        if (!base.IsConditionTriggered(tag) || AlreadyTriggered && startTag <= tag && !isRested) return false;
        if (HeroAt(HeroID, tag) is not { IsDead: false } hero) return false;
        if (HasLostEnough((int)hero.Stats.MaxHP, (int)hero.Hp.CurrentHP))
        {
            startTag = tag;
            return Trigger(tag);
        }
        if (isRested) TriggeredAtTag = 0;
        return false;
    }

    public override void Reset(uint resetTutorialBattleNo)
    {
        base.Reset(resetTutorialBattleNo);
        startTag = 0;
    }

    bool HasLostEnough(int full, int left) =>
        UsePercent ? (float)(full - left) / full >= MissingHealthPercent : full - left >= MissingHealth;
}

/// <summary>A hero has just come back, or into the battle.</summary>
/// <remarks>Spare: for lessons.</remarks>
public sealed class HeroRespawnCondition : TutorialBattleCondition
{
    public uint HeroID { get; set; }

    public override bool IsConditionTriggered(uint tag)
    {
        if (!base.IsConditionTriggered(tag) || HeroAt(HeroID, tag) is not { } hero) return false;
        var before = tag == 0 ? null : StateAt(tag - 1)?.Find(hero.Id);
        return (before is null || before is HeroState { IsDead: true } && !hero.IsDead) && Trigger(tag);
    }
}

/// <summary>Holds with what must hold before it.</summary>
/// <remarks>Spare: for lessons.</remarks>
public sealed class HeroHealthOrbCondition : TutorialBattleCondition
{
    public uint PlayerID { get; set; }
}

/// <summary>Nothing keeps the player's first hero from using a skill.</summary>
public sealed class HeroSkillAvailableCondition : TutorialBattleCondition
{
    public uint PlayerID { get; set; }
    public uint SkillID { get; set; }

    public override bool IsConditionTriggered(uint tag) =>
        base.IsConditionTriggered(tag) && StateAt(tag) is { } state
        && state.Find<HeroState>(GameUtilities.GetHeroID(PlayerID))
            is { IsDead: false, IsUnselected: false, IsDisabled: false } hero
        && hero.CanUseAction(SkillID) && !hero.IsActionOnCooldown(SkillID, state) && Trigger(tag);
}

/// <summary>The player's first hero does something that can't be broken off, or anything else.</summary>
/// <remarks>Spare: for lessons.</remarks>
public sealed class HeroCastingCondition : TutorialBattleCondition
{
    public bool TriggerOnCasting { get; set; }
    public uint PlayerID { get; set; }

    public override bool IsConditionTriggered(uint tag) =>
        base.IsConditionTriggered(tag) && HeroAt(GameUtilities.GetHeroID(PlayerID), tag) is { } hero
        && hero.RunningType == ObjectStateType.UNBREAKABLE_CASTING == TriggerOnCasting;
}
