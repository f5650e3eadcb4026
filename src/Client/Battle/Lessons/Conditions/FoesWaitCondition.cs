using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The foes that are left have been far away for a while: they wait until the player's hero comes to them.</summary>
public sealed class FoesWaitCondition : TutorialBattleCondition
{
    /// <summary>Who stands guard sees nobody beyond.</summary>
    const float Sight = 8;

    uint beganAt, askedAt;

    public uint Steps { get; set; } = 100;

    public override bool IsConditionTriggered(uint tag)
    {
        if (!base.IsConditionTriggered(tag) || tag > askedAt + 1 || !AreAllFar(tag)) beganAt = tag;
        askedAt = tag;
        return tag >= beganAt + Steps && Trigger(tag);
    }

    public override void Reset(uint resetTutorialBattleNo)
    {
        base.Reset(resetTutorialBattleNo);
        (beganAt, askedAt) = (0, 0);
    }

    static bool AreAllFar(uint tag)
    {
        if (StateAt(tag) is not { } state || state.OwnHero() is not { IsDead: false } hero) return false;
        bool isAnyLeft = false;
        foreach (var item in state.Objects)
        {
            if (item is not CreepState { IsDead: false } foe || foe.TeamId == hero.TeamId) continue;
            if (FVector.Distance(foe.Position.End, hero.Position.End).ToFloat() < Sight) return false;
            isAnyLeft = true;
        }
        return isAnyLeft;
    }
}
