using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Aiming and casting skills.</summary>
public sealed partial class BattleInputServerManager
{
    /// <summary>Where actions say for what they can be used, in the order in which a quick cast takes it.</summary>
    static readonly TargetKind[] Kinds =
        [TargetKind.Hero, TargetKind.CreepFriend, TargetKind.CreepEnemy, TargetKind.Grid, TargetKind.Self, TargetKind.Anywhere];

    readonly AimGuide guide = new();

    /// <summary>The foe that the skill being aimed will hit; 0 for none.</summary>
    uint skillTargetId;

    /// <summary>Every frame in which a skill's button is held, and once when it is let go.</summary>
    /// <param name="magnitude">1 at the end of the skill's reach.</param>
    /// <param name="isQuickCastIndicator">Let go now, the skill would find its target by itself.</param>
    public void UpdateSkillIndicator(uint actionID, Vector2 direction, float magnitude, bool isTouchPhaseEnded,
        bool isQuickCastIndicator)
    {
        if (hero == null || FindAction(actionID) is not { } action) return;
        if (isTouchPhaseEnded) guide.Clear();
        else if (GoesToSelf(action, isQuickCastIndicator)) Guide(action, action.TargetSelf, DrawnPlace);
        else if (isQuickCastIndicator) ShowQuickCast(action);
        else ShowAim(action, direction, magnitude);
    }

    /// <summary>Casts a skill whose button was let go.</summary>
    public bool SendSkill(Vector2 direction, uint actionID, bool isQuickCast, float magnitude)
    {
        if (hero == null || FindAction(actionID) is not { } action) return false;
        bool sent = GoesToSelf(action, isQuickCast) ? SendTowardTarget(actionID, hero.Id)
            : isQuickCast ? SendQuickCast(action)
            : SendAimed(action, direction, magnitude);
        ClearSkillInput();
        return sent;
    }

    /// <summary>Nothing is aimed any more.</summary>
    public void ClearSkillInput()
    {
        guide.Clear();
        skillTargetId = 0;
    }

    /// <summary>Where the mouse aims an action, seen from the hero; 1 long at the end of the action's reach.</summary>
    internal Vector2 AimAt(Vector2 pointer, uint actionId)
    {
        if (hero == null || FindAction(actionId) is not { } action || MapSingleton.Instance is not { } map) return default;
        if (map.GameplayCamera.ToLevel(pointer) is not { } ground) return default;
        var way = map.ModelContainer.Transform.ToLocal(ground) - DrawnPlace;
        return new Vector2(way.X, way.Z) / Math.Max(AimDistance(action), 0.01f);
    }

    /// <summary>The level index of a skill for its description; null when the hero lacks it.</summary>
    internal int? LevelOf(uint actionId)
    {
        if (hero == null || hero.IndexOfSkill(actionId) is not (>= 0 and var index)) return null;
        return hero.Skills[index].LevelIndex;
    }

    Vector3 DrawnPlace => hero!.Position.OnGround(percent);

    ActionData? FindAction(uint id) => state?.Logic.Data.GetData<ActionData>(id);

    static bool GoesToSelf(ActionData action, bool isQuickCast) =>
        action.TargetSelf != null && (isQuickCast || action.TargetGrid == null);

    /// <summary>How far the stick aims when it is pushed to its end.</summary>
    float AimDistance(ActionData action)
    {
        int level = LevelIndexOf(action);
        var distance = action.GetQuickCastRange(level);
        return (distance != 0 ? distance : action.GetMaxRange(level)).ToFloat();
    }

    void ShowAim(ActionData action, Vector2 direction, float magnitude)
    {
        var range = action.GetMaxRange(LevelIndexOf(action));
        var aim = DrawnPlace + direction.OnGround() * (magnitude * AimDistance(action));
        ShowRange(range);
        if (action.TargetCreepEnemy is not { } strike)
        {
            Guide(action, action.TargetGrid, aim);
            return;
        }
        var foes = FoeSearch.Around(state!, hero!, DrawnPlace.OnField(), range);
        var foe = FoeSearch.Nearest(state!, foes, aim, percent);
        if (foe != null) skillTargetId = foe.Id;
        Guide(action, strike, foe?.Position.OnGround(percent) ?? aim, foe);
    }

    void ShowQuickCast(ActionData action)
    {
        if (FindQuickCastTarget(action) is { } foe)
        {
            Guide(action, FirstUse(action).Entry, foe.Position.OnGround(percent), foe);
            return;
        }
        guide.Clear();
        ShowRange(action.GetMaxRange(LevelIndexOf(action)));
    }

    UnitState? FindQuickCastTarget(ActionData action)
    {
        var range = action.GetSearchRadius(LevelIndexOf(action)) + state!.Logic.GameData.MagneticAttackRange;
        return FoeSearch.Nearest(state,
            FoeSearch.AheadOrAround(state, hero!, DrawnPlace.OnField(), range, FacingAngle), DrawnPlace, percent);
    }

    static (TargetKind Kind, ActionStateData? Entry) FirstUse(ActionData action)
    {
        foreach (var kind in Kinds)
            if (action.StateFor(kind) is { } entry) return (kind, entry);
        return default;
    }

    bool SendQuickCast(ActionData action)
    {
        if (FindQuickCastTarget(action) is { } foe)
            return FirstUse(action).Kind is TargetKind.Grid or TargetKind.CreepEnemy
                && SendTowardTarget(action.ActionId, foe.Id, isQuickCast: true);
        if (action.QuickCastAim != TargetKind.Self) return MissTarget(action);
        SendTowardPosition(action.ActionId, Ahead(hero!.Facing.End), isQuickCast: true);
        return false;
    }

    bool MissTarget(ActionData action)
    {
        if (action.TargetCreepEnemy != null) hands.Hint(BattleHintType.NoTargetInRange);
        ShowRange(action.GetSearchRadius(LevelIndexOf(action)));
        return false;
    }

    bool SendAimed(ActionData action, Vector2 direction, float magnitude)
    {
        var search = action.QuickCastSearchRadius;
        if (search != 0 && FoeSearch.Around(state!, hero!, DrawnPlace.OnField(), search).IsEmpty)
        {
            ShowRange(search);
            return false;
        }
        if (action.TargetCreepEnemy != null && skillTargetId != 0) return SendTowardTarget(action.ActionId, skillTargetId);
        if ((action.TargetGrid ?? action.TargetAnywhere) == null) return MissTarget(action);
        var from = hero!.Position.Start;
        var to = from + (direction * (magnitude * AimDistance(action))).OnField();
        return SendTowardPosition(action.ActionId, state!.Mission.Map.ClampToMap(from, to, FInt.Zero));
    }

    void Guide(ActionData action, ActionStateData? entry, Vector3 aim, UnitState? target = null) =>
        guide.Show(entry, state!, hero!, action, percent, aim, target);

    void ShowRange(FInt radius) => RangeIndicator.UpdateRangeIndicator(hero!.Id, radius.ToFloat(), SkillRingSeconds);
}
