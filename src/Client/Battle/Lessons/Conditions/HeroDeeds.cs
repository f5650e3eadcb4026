using KelGameLogic;

namespace Vorsk.Client;

/// <summary>A foe is about to strike the ground on which the player's hero stands.</summary>
public sealed class HeroInMarkCondition : TutorialBattleCondition
{
    uint markId;

    /// <summary>Holds only when he has walked or rolled off such ground before the blow.</summary>
    public bool TriggerOnLeaving { get; set; }

    public override bool IsConditionTriggered(uint tag)
    {
        if (!base.IsConditionTriggered(tag) || StateAt(tag) is not { } state) return false;
        if (state.OwnHero() is not { IsDead: false } hero) return false;
        bool hasLeft = Walks(hero) && state.Find(markId) is IndicatorEntityState left && !Covers(left, hero, state);
        markId = 0;
        foreach (var item in state.Objects)
            if (item is IndicatorEntityState mark && mark.TeamId != hero.TeamId && Covers(mark, hero, state)) markId = mark.Id;
        return (TriggerOnLeaving ? hasLeft : markId != 0) && Trigger(tag);
    }

    public override void Reset(uint resetTutorialBattleNo)
    {
        base.Reset(resetTutorialBattleNo);
        markId = 0;
    }

    /// <summary>Blows and skills may also carry him away.</summary>
    static bool Walks(HeroState hero) => hero.Running is ActionStateInstance { ActionId: var id }
        && (id == hero.MoveActionId || id == hero.DodgeActionId);

    static bool Covers(IndicatorEntityState mark, HeroState hero, GameState state) =>
        WarnedArea.Of(mark, state)?.Covers(hero.Position.End.OnGround(), hero.HitRadius.ToFloat()) == true;
}

/// <summary>The player has his hero strike a foe.</summary>
public sealed class HeroStrikesCondition : TutorialBattleCondition
{
    /// <summary>The kind of foe; 0 for any.</summary>
    public uint CreepID { get; set; }

    /// <summary>Only a foe counts that can't act, as after a blow that has missed.</summary>
    public bool OnlyDazed { get; set; }

    public override bool IsConditionTriggered(uint tag)
    {
        if (!base.IsConditionTriggered(tag)) return false;
        if (HeroAt(0, tag)?.Running is not ActionStateInstance { Context: { IsCreatedByPlayer: true } blow }) return false;
        return StateAt(tag)!.Find<CreepState>(blow.TargetId) is { } foe && IsMeant(foe) && Trigger(tag);
    }

    bool IsMeant(CreepState foe) => (CreepID == 0 || foe.Entity.Model.Id == CreepID) && (!OnlyDazed || foe.IsStunned);
}

/// <summary>The player has sent another hero in, before the one on the field fell.</summary>
public sealed class HeroChangeCondition : TutorialBattleCondition
{
    public override bool IsConditionTriggered(uint tag) =>
        base.IsConditionTriggered(tag) && tag > 0 && HeroAt(0, tag) is { } present
        && StateAt(tag - 1)?.OwnHero() is { IsDead: false } before && before.Id != present.Id && Trigger(tag);
}
