using System.Numerics;
using KelGameLogic;
using Vorsk.Client;

/// <summary>How well somebody plays by hand.</summary>
/// <param name="Name">What he is called in lists.</param>
/// <param name="Reaction">Steps that he takes to see a mark on the ground; he who never does stands still and presses buttons.</param>
/// <param name="IsSkilled">He also dodges, chooses whom to strike, and changes heroes.</param>
sealed record Habits(string Name, uint Reaction, bool IsSkilled)
{
    public static readonly Habits Buttons = new("only buttons", uint.MaxValue, IsSkilled: false);
    public static readonly Habits Walking = new("walking", 7, IsSkilled: false);
    public static readonly Habits Skilled = new("playing well", 5, IsSkilled: true);

    public bool Walks => Reaction != uint.MaxValue;
}

/// <summary>Somebody who plays a battle by hand and gives at most one order in each step, with nobody watching.</summary>
sealed class Hand(GameLogicFacade battle, Habits habits)
{
    /// <summary>Whoever is as close to the rim of a mark is hit as well.</summary>
    const float Margin = 0.6f;

    /// <summary>A hero with less of his health makes room for a fresh one.</summary>
    const uint Tired = 45;

    const int Directions = 16;
    const uint Player = 1;

    readonly List<(HitArea Area, uint Left)> marks = [];
    GameState state = null!;
    HeroState hero = null!;
    int turn;

    /// <summary>Computes the next step. Whoever has no hero left gives up.</summary>
    public void Play()
    {
        battle.StepTo(battle.ServerStep++);
        state = battle.Current;
        if (state.Find<PlayerState>(Player) is { HasNoMoreHero: true } beaten) beaten.WillNotContinue = true;
        Act();
    }

    void Act()
    {
        if (!state.Mission.IsLevelRunning || state.Find<PlayerState>(Player) is not { } player || player.SelectedHero(state) is not { IsDead: false } present) return;
        hero = present;
        if (habits.Walks)
        {
            ReadMarks();
            if (LeaveMark()) return;
        }
        if (habits.IsSkilled && hero.HpPercent < Tired && ChangeHero(player)) return;
        if (hero.Running is ActionStateInstance running && running.ActionId != hero.MoveActionId) return;
        Strike();
    }

    static Vector2 PlaceOf(FVector place) => new(place.XFloat, place.YFloat);

    void ReadMarks()
    {
        marks.Clear();
        foreach (var item in state.Objects)
        {
            if (item is not IndicatorEntityState { Running: IndicatorState shown } mark || mark.TeamId == hero.TeamId || mark.Age < habits.Reaction) continue;
            if (HitArea.Of(mark, state) is not { } area) continue;
            uint lands = shown.StartStep + shown.DurationSteps;
            marks.Add((area, lands > state.Tag ? lands - state.Tag : 0));
        }
    }

    bool IsMarked(Vector2 place) => marks.Exists(mark => mark.Area.Covers(place.OnGround(), Margin));

    /// <summary>Goes the shortest way to free ground, and dodges if he can't walk there in time.</summary>
    bool LeaveMark()
    {
        var here = PlaceOf(hero.Position.End);
        if (!IsMarked(here)) return false;
        for (float distance = 0.5f; distance < 8; distance += 0.5f)
            for (int i = 0; i < Directions; i++)
            {
                var (y, x) = MathF.SinCos(i * 2 * MathF.PI / Directions);
                var place = here + new Vector2(x, y) * distance;
                var point = place.OnField();
                if (point != state.Mission.Map.ClampToMap(hero.Position.End, point, hero.CollisionRadius) || IsMarked(place)) continue;
                uint left = marks.Where(mark => mark.Area.Covers(here.OnGround(), Margin)).Min(static mark => mark.Left);
                const float pace = 4.5f * GameLogicFacade.StepMilliseconds / 1000;
                var way = hero.Position.End + (point - hero.Position.End).Normalized;
                if (habits.IsSkilled && left * pace < distance && Order(hero.DodgeActionId, 0, way)) return true;
                return Order(hero.MoveActionId, 0, way);
            }
        return false;
    }

    bool ChangeHero(PlayerState player)
    {
        uint best = 0, health = Tired + 20;
        foreach (uint id in player.HeroIds)
            if (player.MaySwitchTo(id, state) && state.Find<HeroState>(id) is { Running: HeroBenchState bench } rested && bench.SwitchCooldownOver(state) && rested.HpPercent > health)
                (best, health) = (id, rested.HpPercent);
        return best != 0 && Give(new(battle.Data, battle.GameData.SwitchHeroActionId, player.Id, Player, best, default, battle.ServerStep, battle.CurrentStep, isQuickCast: false));
    }

    /// <summary>Skills in turn, as they are ready, and blows between them.</summary>
    void Strike()
    {
        if (FindFoe() is not { } foe)
        {
            if (habits.Walks) Order(hero.MoveActionId, 0, hero.Position.End + FVector.Up);
            return;
        }
        float distance = Vector2.Distance(PlaceOf(foe.Position.End), PlaceOf(hero.Position.End));
        for (int i = 0; i < hero.Skills.Count; i++)
        {
            var skill = hero.Skills[(turn + i) % hero.Skills.Count];
            if (battle.Data.GetData<ActionData>(skill.ActionID) is not { } action) continue;
            if (action.TargetSelf is null && distance > ReachOf(action)) continue;
            if (!Order(skill.ActionID, action.TargetSelf is null ? foe.Id : hero.Id, default, isQuickCast: true)) continue;
            turn += i + 1;
            return;
        }
        if (hero.CurrentAutoAttack is { } attack) Order(attack.ActionId, foe.Id, default);
    }

    float ReachOf(ActionData action)
    {
        int level = hero.GetActionLevelIndex(action.ActionId);
        return (action.QuickCastSearchRadius != 0 ? action.QuickCastSearchRadius : action.GetMaxRange(level)).ToFloat() + battle.GameData.MagneticAttackRange.ToFloat();
    }

    /// <summary>The nearest one; who only presses buttons reaches none that is far away, and who plays well first strikes those who help others.</summary>
    UnitState? FindFoe()
    {
        if (hero.CurrentAutoAttack is not { } attack) return null;
        UnitState? found = null;
        float least = habits.Walks ? float.MaxValue : ReachOf(attack);
        foreach (var item in state.Objects)
        {
            if (item is not CreepState { IsDead: false } foe || foe.TeamId == hero.TeamId || !TargetRules.IsTargetable(foe)) continue;
            float distance = Vector2.Distance(PlaceOf(foe.Position.End), PlaceOf(hero.Position.End));
            if (habits.IsSkilled && foe.Model.MoveActionId == 0) distance -= 6;
            if (distance < least) (found, least) = (foe, distance);
        }
        return found;
    }

    bool Order(uint action, uint target, FVector place, bool isQuickCast = false) =>
        Give(new(battle.Data, action, hero.Id, hero.PlayerId, target, place, battle.ServerStep, battle.CurrentStep, isQuickCast));

    bool Give(PlayerActionData command)
    {
        if (!command.IsValid(state)) return false;
        battle.Inbox.Add(command);
        return true;
    }
}
