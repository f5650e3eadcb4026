using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Decides what a press means at this moment and gives the hero the order for it.</summary>
public sealed partial class BattleInputServerManager(BattleInputManager hands)
{
    const float AttackRingSeconds = 0.1f, SkillRingSeconds = 1;

    /// <summary>Cosine of the angle to either side of his way in which a hero meets foes.</summary>
    const float OnTheWay = 0.5f;

    GameState? state;
    HeroState? hero;
    float percent;

    /// <summary>The steps in which the hero was last told to walk, and to stand still.</summary>
    uint lastWalk, lastStop;

    /// <summary>The step in which the latest order takes effect that is neither to walk nor to stop.</summary>
    uint lastDeed;

    /// <summary>Whom the next attack would hit.</summary>
    public BattleTargetManager Targets { get; } = new();
    public ActionRangeIndicatorController RangeIndicator { get; } = new();

    NormalMoveInputVisualController? AttackLine => field.Alive() ? field
        : field = MapSingleton.Instance is { } map
        ? map.Scene.Templates.Create("AttackLine", map.ModelContainer).Get<NormalMoveInputVisualController>() : null;

    /// <summary>The hero walks because the player said so, not by himself.</summary>
    internal bool IsMovingByHand => IsMovingNow && ((ActionStateInstance)hero!.Running!).Context.IsCreatedByPlayer;

    bool IsMovingNow => hero?.Running is ActionStateInstance running && running.ActionId == hero.MoveActionId;

    /// <summary>A deed was ordered, or the hero draws back for a blow.</summary>
    bool IsStriking => state!.Tag <= lastDeed
        || hero!.Running?.Innermost is CastState { Type: >= ObjectStateType.MOVING, Data.EndSetups.Length: > 0 };

    /// <summary>The foe whom he is to strike stands a little farther off.</summary>
    bool IsRunningUp => hero!.Running is RangeCheckState { Innermost: MoveWithSpeedState };

    static ClientManager? Client => ClientManager.Instance;
    FInt FacingAngle => (FInt)(int)hands.InputSettings.FacingAngle;

    /// <summary>Every frame, before any order.</summary>
    public void Update(GameState newState, float newPercent)
    {
        state = newState;
        if (newState.OwnPlayer() is not { } player) return;
        hero = player.SelectedHero(newState);
        percent = newPercent;
        if (hero != null)
        {
            Targets.UpdateTarget(newState, hero, percent, FacingAngle);
            AttackLine?.UpdateInputUI(newState, hero, percent);
        }
        RangeIndicator.Follow(newState, percent);
    }

    /// <summary>Every frame in which nobody may steer: a walk that was ordered before may begin only now.</summary>
    public void StandStill(GameState newState)
    {
        (state, hero) = (newState, newState.OwnPlayer()?.SelectedHero(newState));
        if (IsMovingByHand) SendStop();
    }

    /// <summary>Forgets the battle; its states belong to others.</summary>
    public void Clear()
    {
        ClearSkillInput();
        Targets.Hide();
        RangeIndicator.Clear();
        (state, hero) = (null, null);
    }

    /// <param name="direction">Towards the upper end of the field with a positive y.</param>
    public bool SendMovement(Vector2 direction)
    {
        if (hero == null || direction == default) return false;
        // Walking cuts a blow off, so that none would land as long as the hero is steered.
        if (IsStriking || (IsRunningUp && LeadsToFoe(direction))) return false;
        // Only the first order for a step counts; the frames between two steps have nothing to add.
        if (lastWalk == state!.Tag) return true;
        // A stop before this order doesn't end it.
        (lastWalk, lastStop) = (state.Tag, 0);
        return Send(hero.MoveActionId, 0, Ahead(direction.OnField()), isQuickCast: false);
    }

    public void SendStop()
    {
        // A deed on its way ends the walk by itself, and a stop would end that deed.
        if (!IsMovingNow || state!.Tag < lastDeed || lastStop == state.Tag) return;
        lastStop = state.Tag;
        Send(state.Logic.GameData.StopActionId, hero!.Id, default, isQuickCast: false);
    }

    /// <param name="direction">0 for where the hero looks.</param>
    public bool SendDodge(Vector2 direction)
    {
        if (hero == null || hero.IsActionOnCooldown(hero.DodgeActionId, state!)
            || hero.IsActionStarted(hero.DodgeActionId, state!)) return false;
        return SendTowardPosition(hero.DodgeActionId, Ahead(direction == default ? hero.Facing.End : direction.OnField()));
    }

    public bool SendAutoAttack()
    {
        if (hero is not { IsDead: false }) return false;
        if (Targets.TargetId != 0 && hero.CurrentAutoAttack is { } attack)
            return SendTowardTarget(attack.ActionId, Targets.TargetId);
        if (hero.EmptyAutoAttack is not { } swing)
        {
            Log.Warning("no empty auto attack data found");
            return false;
        }
        RangeIndicator.UpdateRangeIndicator(hero.Id, swing.GetMaxRange(LevelIndexOf(swing)).ToFloat(), AttackRingSeconds);
        return SendTowardPosition(swing.ActionId, Ahead(hero.Facing.End));
    }

    /// <summary>Whether the hero comes to the marked foe, if there is one, on this way.</summary>
    bool LeadsToFoe(Vector2 way)
    {
        if (state!.Find<UnitState>(Targets.TargetId) is not { } foe) return false;
        var towards = foe.Position.OnGround(percent) - DrawnPlace;
        return Vector2.Dot(way, new(towards.X, towards.Z)) >= OnTheWay * towards.Length();
    }

    /// <summary>
    /// A point in this direction, or along the border of the field where that is in the way. Orders that go beyond it are ignored,
    /// even if only their direction counts.
    /// </summary>
    FVector Ahead(FVector way)
    {
        var point = hero!.Position.End + way.Normalized;
        return point + state!.Mission.Map.GetBoundaryCorrection(point, hero.CollisionRadius);
    }

    int LevelIndexOf(ActionData action) => hero!.GetActionLevelIndex(action.ActionId);

    bool SendTowardTarget(uint actionId, uint targetId, bool isQuickCast = false) => Do(actionId, targetId, default, isQuickCast);
    bool SendTowardPosition(uint actionId, FVector position, bool isQuickCast = false) => Do(actionId, 0, position, isQuickCast);

    bool Do(uint actionId, uint targetId, FVector position, bool isQuickCast)
    {
        if (!Send(actionId, targetId, position, isQuickCast)) return false;
        lastDeed = Client!.GetExeTag(state!.Tag);
        return true;
    }

    bool Send(uint actionId, uint targetId, FVector position, bool isQuickCast)
    {
        if (Client is not { } client) return false;
        client.SendPlayerActionDataToServer(new(state!.Logic.Data, actionId, hero!.Id, hero.PlayerId, targetId, position,
            client.GetExeTag(state.Tag), client.ClientTag, isQuickCast));
        return true;
    }
}
