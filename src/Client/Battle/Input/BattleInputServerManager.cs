using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Decides what a press means at this moment and gives the hero the order for it.</summary>
public sealed partial class BattleInputServerManager(BattleInputManager hands)
{
    const float AttackRingSeconds = 0.1f, SkillRingSeconds = 1;

    /// <summary>Cosine of the angle by which a finger may stray and still steer the same way.</summary>
    const float SameWay = 0.9f;

    /// <summary>Cosine of the angle to either side of his way in which a hero meets foes.</summary>
    const float OnTheWay = 0.5f;

    /// <summary>Steps by which the way to the server trembles. No order overtakes one that was given so shortly before.</summary>
    const uint Tremble = 3;

    GameState? state;
    HeroState? hero;
    float percent;
    (uint Tag, Vector2 Direction) lastMove;

    /// <summary>
    /// The step in which the latest order takes effect that is no move, and where the hero was being steered when it was given.
    /// </summary>
    (uint Tag, Vector2 Direction) lastDeed;

    /// <summary>The step in which the latest order to walk or to stand still takes effect.</summary>
    (uint Tag, bool IsWalk) lastPace;

    /// <summary>Whom the next attack would hit.</summary>
    public BattleTargetManager Targets { get; } = new();
    public ActionRangeIndicatorController RangeIndicator { get; } = new();

    NormalMoveInputVisualController? AttackLine => field.Alive() ? field
        : field = MapSingleton.Instance is { } map
        ? map.Scene.Templates.Create("AttackLine", map.ModelContainer).Get<NormalMoveInputVisualController>() : null;

    /// <summary>The hero walks because the player said so, not by himself.</summary>
    internal bool IsMovingByHand => IsMovingNow && ((ActionStateInstance)hero!.Running!).Context.IsCreatedByPlayer;

    bool IsMovingNow => hero?.Running is ActionStateInstance running && running.ActionId == hero.MoveActionId;

    /// <summary>The step that shows what the latest order has brought.</summary>
    uint LastOrder => Math.Max(lastPace.Tag, lastDeed.Tag);

    /// <summary>The hero walks when an order takes effect that is given now.</summary>
    bool WillWalk => state?.Tag < LastOrder ? lastPace.IsWalk && lastPace.Tag >= lastDeed.Tag : IsMovingNow;

    /// <summary>A blow was ordered, or the hero runs up to whom it is for, draws back for it, or works on him all the time.</summary>
    bool IsStriking => state!.Tag <= lastDeed.Tag || hero!.Running is WithinRangeState
        || hero!.Running?.Innermost is { Type: ObjectStateType.BREAKABLE_CASTING }
            and (MoveWithSpeedState or CastState { Data.EndSetups.Length: > 0 });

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
        // Who turns before the hero has begun what he was ordered pressed both together.
        if (state!.Tag < lastDeed.Tag) lastDeed.Direction = direction;
        // Walking would cut a blow off. Who goes on steering as before wants both: first the blow, then the way.
        if (Vector2.Dot(direction, lastDeed.Direction) > SameWay && IsStriking) return false;
        // Only the first order for a step counts; the frames between two steps have nothing to add.
        if (lastMove.Tag == state.Tag) return true;
        lastMove = (state.Tag, direction);
        return Pace(hero.MoveActionId, 0, Ahead(direction.OnField()), isWalk: true);
    }

    public void SendStop()
    {
        // A deed on its way ends the walk by itself, and a stop would end that deed.
        if (WillWalk) Stop();
        lastMove = default;
    }

    /// <param name="isButtonDodge">The hero goes where he looks.</param>
    public bool SendDodge(Vector2 direction, bool isButtonDodge)
    {
        if (hero == null || hero.IsActionOnCooldown(hero.DodgeActionId, state!)
            || hero.IsActionStarted(hero.DodgeActionId, state!)) return false;
        return SendTowardPosition(hero.DodgeActionId, Ahead(isButtonDodge ? hero.Facing.End : direction.OnField()));
    }

    /// <param name="foe">Whom to strike; 0 for the one who is marked.</param>
    public bool SendAutoAttack(uint foe = 0)
    {
        if (hero is not { IsDead: false }) return false;
        if (foe == 0) foe = Targets.TargetId;
        if (foe != 0 && hero.CurrentAutoAttack is { } attack) return SendTowardTarget(attack.ActionId, foe);
        if (hero.EmptyAutoAttack is not { } swing)
        {
            Log.Warning("no empty auto attack data found");
            return false;
        }
        RangeIndicator.UpdateRangeIndicator(hero.Id, swing.GetMaxRange(LevelIndexOf(swing)).ToFloat(), AttackRingSeconds);
        return SendTowardPosition(swing.ActionId, Ahead(hero.Facing.End));
    }

    /// <summary>
    /// Every frame in which the attack is held: one blow follows another as long as there is somebody to strike.
    /// </summary>
    /// <param name="way">Where the hero is steered, if he is; he leaves alone whom he turns away from.</param>
    /// <returns>False when there is nobody.</returns>
    public bool GoOnStriking(Vector2 way)
    {
        if (hero is not { IsDead: false } || state!.Find<UnitState>(Targets.TargetId) is not { } foe) return false;
        var towards = foe.Position.OnGround(percent) - DrawnPlace;
        if (way != default && Vector2.Dot(way, new(towards.X, towards.Z)) < OnTheWay * towards.Length()) return false;
        bool isFree = hero.Running is not ActionStateInstance || IsMovingNow;
        if (isFree && state.Tag > lastDeed.Tag) SendAutoAttack();
        return true;
    }

    /// <summary>The foe whose figure is drawn at a point of the screen; 0 for none.</summary>
    internal uint FoeAt(Vector2 screenPoint)
    {
        if (hero == null || MapSingleton.Instance is not { } map) return 0;
        uint found = 0;
        float least = 1;
        foreach (var item in state!.Objects)
        {
            if (item is not UnitState unit || !FoeSearch.IsFoe(state, hero, unit)) continue;
            float away = FigureOnScreen.DistanceTo(map, unit, percent, screenPoint);
            if (away < least) (found, least) = (unit.Id, away);
        }
        return found;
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
        bool isWeak = IsWeakerThanWalking(actionId, targetId);
        if (isWeak && WillWalk) Stop();
        uint tag = NextTag();
        if (isWeak && tag == lastPace.Tag) tag++;
        lastDeed = (tag, lastMove.Direction);
        return Send(actionId, targetId, position, isQuickCast, tag);
    }

    /// <summary>A walking hero would ignore such an order, so he has to stop first.</summary>
    bool IsWeakerThanWalking(uint actionId, uint targetId) =>
        FindAction(actionId) is { } action
        && (targetId == 0 ? action.TargetGrid : targetId == hero!.Id
            ? action.TargetSelf : action.TargetCreepEnemy ?? action.TargetGrid)
            is { StateType: > ObjectStateType.MOVING };

    void Stop() => Pace(state!.Logic.GameData.StopActionId, hero!.Id, default, isWalk: false);

    bool Pace(uint actionId, uint targetId, FVector position, bool isWalk)
    {
        lastPace = (NextTag(), isWalk);
        return Send(actionId, targetId, position, isQuickCast: false, lastPace.Tag);
    }

    /// <summary>The step in which an order takes effect that is given now.</summary>
    uint NextTag()
    {
        uint tag = Client!.GetExeTag(state!.Tag);
        return LastOrder > tag && LastOrder <= tag + Tremble ? LastOrder : tag;
    }

    bool Send(uint actionId, uint targetId, FVector position, bool isQuickCast, uint tag)
    {
        if (Client is not { } client) return false;
        client.SendPlayerActionDataToServer(
            new(state!.Logic.Data, actionId, hero!.Id, hero.PlayerId, targetId, position, tag, client.ClientTag, isQuickCast));
        return true;
    }
}
