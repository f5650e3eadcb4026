using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Decides what a press means at this moment and gives the hero the order for it.</summary>
public sealed partial class BattleInputServerManager(BattleInputManager hands)
{
    const float AttackRingSeconds = 0.1f, SkillRingSeconds = 1;

    GameState? state;
    HeroState? hero;
    float percent;
    (uint Tag, Vector2 Direction) lastMove;

    /// <summary>Whom the next attack would hit.</summary>
    public BattleTargetManager Targets { get; } = new();
    public ActionRangeIndicatorController RangeIndicator { get; } = new();

    /// <summary>The hero walks because the player said so, not by himself.</summary>
    internal bool IsMovingByHand =>
        hero?.Running is ActionStateInstance { Context.IsCreatedByPlayer: true } running && running.ActionId == hero.MoveActionId;

    static ClientManager? Client => ClientManager.Instance;
    FInt FacingAngle => (FInt)(int)hands.InputSettings.FacingAngle;

    /// <summary>Every frame, before any order.</summary>
    public void Update(GameState newState, float newPercent)
    {
        state = newState;
        if (Client is not { } client || newState.Find<PlayerState>(client.PlayerId) is not { } player) return;
        hero = player.SelectedHero(newState);
        percent = newPercent;
        if (hero != null) Targets.UpdateTarget(newState, hero, percent, FacingAngle);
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
        // Only the first order for a step counts; the frames between two steps have nothing to add.
        if (lastMove == (state!.Tag, direction)) return true;
        lastMove = (state.Tag, direction);
        return SendTowardPosition(hero.MoveActionId, hero.Position.End + direction.OnField());
    }

    public void SendStop()
    {
        if (hero?.Running is ActionStateInstance running && running.ActionId == hero.MoveActionId)
            SendTowardTarget(state!.Logic.GameData.StopActionId, hero.Id);
        lastMove = default;
    }

    /// <param name="isButtonDodge">The hero goes where he looks.</param>
    public bool SendDodge(Vector2 direction, bool isButtonDodge)
    {
        if (hero == null || hero.IsActionOnCooldown(hero.DodgeActionId, state!) || hero.IsActionStarted(hero.DodgeActionId, state!)) return false;
        var from = hero.Position.End;
        var to = from + (isButtonDodge ? hero.Facing.End : direction.OnField());
        return SendTowardPosition(hero.DodgeActionId, state!.Mission.Map.ClampToMap(from, to, 1));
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
        return SendTowardPosition(swing.ActionId, hero.Position.End + hero.Facing.End.Normalized);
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
            float away = Figures.DistanceTo(map, unit, percent, screenPoint);
            if (away < least) (found, least) = (unit.Id, away);
        }
        return found;
    }

    int LevelIndexOf(ActionData action) => hero!.GetActionLevelIndex(action.ActionId);

    bool SendTowardTarget(uint actionId, uint targetId, bool isQuickCast = false) => Send(actionId, hero!, targetId, default, isQuickCast);
    bool SendTowardPosition(uint actionId, FVector position, bool isQuickCast = false) => Send(actionId, hero!, 0, position, isQuickCast);

    bool Send(uint actionId, EntityState owner, uint targetId, FVector position, bool isQuickCast)
    {
        if (Client is not { } client) return false;
        client.SendPlayerActionDataToServer(new(
            state!.Logic.Data, actionId, owner.Id, owner.PlayerId, targetId, position, client.GetExeTag(state.Tag), client.ClientTag, isQuickCast));
        return true;
    }
}
