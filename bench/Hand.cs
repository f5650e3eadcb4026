using System.Numerics;
using KelGameLogic;
using Vorsk.Client;

/// <summary>How well somebody plays by hand.</summary>
/// <param name="Name">What he is called in lists.</param>
/// <param name="Reaction">
/// Steps that he takes to see a mark on the ground. Who never does stands and presses buttons, until a hint sends him to a foe.
/// </param>
/// <param name="IsSkilled">He also dodges, chooses whom to strike, and changes heroes.</param>
/// <param name="UsesSkills">Who doesn't presses the attack key, and that is all.</param>
sealed record Habits(string Name, uint Reaction = uint.MaxValue, bool IsSkilled = false, bool UsesSkills = true)
{
    public static readonly Habits Attack = new("only attack", UsesSkills: false);
    public static readonly Habits Buttons = new("only buttons");
    public static readonly Habits Walking = new("walking", 7);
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

    /// <summary>Steps without a foe in reach after which a hint has told him that somebody waits.</summary>
    const uint Patience = 200;

    const int Directions = 16;
    const uint Player = 1;

    readonly List<(HitArea Area, uint Left)> marks = [];
    GameState state = null!;
    HeroState hero = null!;
    int turn;
    uint metAt;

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
        if (!state.Mission.IsLevelRunning || state.Find<PlayerState>(Player) is not { } player) return;
        if (player.SelectedHero(state) is not { IsDead: false } present) return;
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
            if (item is not IndicatorEntityState { Running: IndicatorState shown } mark || mark.TeamId == hero.TeamId) continue;
            if (mark.Age < habits.Reaction || WarnedArea.Of(mark, state) is not { } area) continue;
            uint lands = shown.StartStep + shown.DurationSteps;
            marks.Add((area, lands > state.Tag ? lands - state.Tag : 0));
        }
    }

    bool IsMarked(Vector2 place) => marks.Exists(mark => mark.Area.Covers(place.OnGround(), Margin));

    /// <summary>Goes the shortest way to free ground, and dodges if he can't walk there in time.</summary>
    bool LeaveMark()
    {
        const float pace = 4.5f * GameLogicFacade.StepMilliseconds / 1000;
        var here = PlaceOf(hero.Position.End);
        if (!IsMarked(here) || FindFreeGround(here) is not { } free) return false;
        uint left = marks.Where(mark => mark.Area.Covers(here.OnGround(), Margin)).Min(static mark => mark.Left);
        var way = hero.Position.End + (free.OnField() - hero.Position.End).Normalized;
        if (habits.IsSkilled && left * pace < Vector2.Distance(here, free) && Order(hero.DodgeActionId, 0, way)) return true;
        return Order(hero.MoveActionId, 0, way);
    }

    /// <summary>The nearest place that no foe is about to strike.</summary>
    Vector2? FindFreeGround(Vector2 here)
    {
        const float step = 0.5f, farthest = 8;
        for (float distance = step; distance < farthest; distance += step)
            for (int i = 0; i < Directions; i++)
            {
                var (y, x) = MathF.SinCos(i * 2 * MathF.PI / Directions);
                var place = here + new Vector2(x, y) * distance;
                if (!IsMarked(place) && IsWalkable(place.OnField())) return place;
            }
        return null;
    }

    bool IsWalkable(FVector place) => place == state.Mission.Map.ClampToMap(hero.Position.End, place, hero.CollisionRadius);

    bool ChangeHero(PlayerState player)
    {
        uint best = 0, health = Tired + 20;
        foreach (uint id in player.HeroIds)
        {
            if (!player.MaySwitchTo(id, state)) continue;
            if (state.Find<HeroState>(id) is not { Running: HeroBenchState bench } rested) continue;
            if (bench.SwitchCooldownOver(state) && rested.HpPercent > health) (best, health) = (id, rested.HpPercent);
        }
        return best != 0 && Order(player.Id, battle.GameData.SwitchHeroActionId, best, default, isQuickCast: false);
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
        for (int i = 0; habits.UsesSkills && i < hero.Skills.Count; i++)
        {
            var skill = hero.Skills[(turn + i) % hero.Skills.Count];
            if (battle.Data.GetData<ActionData>(skill.ActionID) is not { } action) continue;
            if (action.TargetSelf is null && distance > (ReachOf(action) + foe.HitRadius).ToFloat()) continue;
            if (!Order(skill.ActionID, action.TargetSelf is null ? foe.Id : hero.Id, default, isQuickCast: true)) continue;
            turn += i + 1;
            return;
        }
        if (hero.CurrentAutoAttack is { } attack) Order(attack.ActionId, foe.Id, default);
    }

    FInt ReachOf(ActionData action) => action.GetSearchRadius(hero.GetActionLevelIndex(action.ActionId));

    /// <summary>
    /// The nearest one. Who only presses buttons reaches none that is far away; who plays well first strikes those that stay
    /// where they are, since they help others.
    /// </summary>
    UnitState? FindFoe()
    {
        const float preference = 6;
        if (hero.CurrentAutoAttack is not { } attack) return null;
        UnitState? found = null;
        float reach = (ReachOf(attack) + battle.GameData.MagneticAttackRange).ToFloat();
        bool isSent = habits.UsesSkills && state.Tag - metAt > Patience;
        float least = habits.Walks || isSent ? float.MaxValue : reach;
        foreach (var item in state.Objects)
        {
            if (item is not CreepState foe || foe.TeamId == hero.TeamId || !TargetRules.IsTargetable(foe)) continue;
            float distance = Vector2.Distance(PlaceOf(foe.Position.End), PlaceOf(hero.Position.End));
            if (habits.IsSkilled && foe.Model.MoveActionId == 0) distance -= preference;
            if (distance < least) (found, least) = (foe, distance);
        }
        if (least < reach) metAt = state.Tag;
        return found;
    }

    bool Order(uint action, uint target, FVector place, bool isQuickCast = false) =>
        Order(hero.Id, action, target, place, isQuickCast);

    bool Order(uint owner, uint action, uint target, FVector place, bool isQuickCast)
    {
        var command = new PlayerActionData(
            battle.Data, action, owner, Player, target, place, battle.ServerStep, battle.CurrentStep, isQuickCast);
        if (!command.IsValid(state)) return false;
        battle.Inbox.Add(command);
        return true;
    }
}
