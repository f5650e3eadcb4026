using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows what was shot, thrown or laid. The battle moves it on the ground; here it flies.</summary>
public sealed class ProjectileController : ClientObjectStateController
{
    /// <summary>How far ahead in the step the thing looks.</summary>
    const float Ahead = 0.1f;

    /// <summary>What lies somewhere spreads when it comes, and shrinks away at the end of its time.</summary>
    const float SpreadSeconds = 0.18f, ShrinkSeconds = 0.25f;

    static readonly Flight Level = new();
    SkillLook skill = new();
    BattleEffect? thing;
    TovikHammerUI? timeBar;
    Flight flight = Level;
    float spin, rested, breadth;
    bool isResting;

    protected override void Begin(EntityState item, GameState state)
    {
        uint action = (item.Running as IActionStateContext)?.Context.ActionId ?? 0;
        (skill, breadth) = (Battle.Looks.Skill(action), Battle.Looks.Breadth(action));
        isResting = IsAtRest(item);
        Show(isResting && skill.Rest != null ? skill.Rest : Battle.ThingOf(action, IsFriend), item);
        if (isResting) return;
        Battle.Effects.Play(skill.Release, Transform.LocalPosition + new Vector3(0, flight.ReleaseHeight, 0),
            item.Facing.End.OnGround());
        Battle.Play(skill.ReleaseSound);
    }

    protected override void OnStep(EntityState item, GameState state)
    {
        if (isResting || !IsAtRest(item)) return;
        isResting = true;
        if (skill.Rest == null) return;
        thing?.End();
        Show(skill.Rest, item);
    }

    internal override void OnFrame(EntityState item, GameState state, float fraction)
    {
        if (thing == null) return;
        var projectile = (ProjectileState)item;
        Vector3 place = PlaceAt(projectile, state, fraction), way = PlaceAt(projectile, state, fraction + Ahead) - place;
        Transform.LocalPosition = place;
        thing.MoveTo(place);
        if (isResting) Rest(item.Running?.Innermost, state.Tag, fraction);
        else if (!flight.IgnoreLookAtDirection) Turn(way.LengthSquared() < 1e-6f ? item.Facing.End.OnGround() : way);
    }

    internal override void Leave()
    {
        thing?.End();
        thing = null;
        Release();
    }

    void Show(Template? template, EntityState item)
    {
        var projectile = ((ProjectileState)item).Entity;
        thing = Battle.Effects.Play(template, Transform.LocalPosition, item.Facing.End.OnGround())?.Hold();
        thing?.Get<Tether>()?.Begin(Battle.FindUnit(projectile.Shooter.Id));
        timeBar = thing?.GetInChildren<TovikHammerUI>();
        (flight, spin, rested) = (thing?.Get<Flight>() ?? Level, 0, 0);
    }

    void Rest(StateInstance? running, uint tag, float fraction)
    {
        timeBar?.Show(1 - StepProgress.Of(running, tag, fraction));
        rested += Time.Delta;
        float spread = Ease.OutBack.At(rested / SpreadSeconds),
            left = StepProgress.SecondsLeft(running, tag, fraction) / ShrinkSeconds;
        thing!.Transform.LocalScale = new(breadth * Math.Clamp(left, 0.01f, 1) * Math.Max(spread, 0.01f));
    }

    void Turn(Vector3 way)
    {
        if (way == default) return;
        spin += flight.Spin * Time.Delta;
        thing!.Transform.LocalRotation = Angles.Look(way, Vector3.UnitY) * Angles.FromEuler(new(0, 0, spin));
    }

    /// <summary>What lies or stays somewhere, instead of flying there.</summary>
    static bool IsAtRest(EntityState item) =>
        item.Running?.Innermost is ProjectileIdleState or HammerIdleState or OvertimeCollideState;

    Vector3 PlaceAt(ProjectileState projectile, GameState state, float fraction)
    {
        var ground = Vector3.Lerp(projectile.Position.Start.OnGround(), projectile.Position.End.OnGround(), fraction);
        return ground with { Y = HeightAt(projectile, ground, state, fraction) };
    }

    float HeightAt(ProjectileState projectile, Vector3 ground, GameState state, float fraction)
    {
        switch (projectile.Running?.Innermost)
        {
            case ProjectileIdleWithHeightState idle:
                return HeightOf(idle.Context.TargetId);
            case MoveWithSpeedState or MoveWithFixTimeState or DirectionMoveState or MoveFacingDirectionState:
                return HeightInFlight((ActionStateInstance)projectile.Running!.Innermost, projectile, ground, state, fraction);
            default:
                return isResting ? 0 : flight.ReleaseHeight;
        }
    }

    float HeightInFlight(ActionStateInstance move, ProjectileState projectile, Vector3 ground, GameState state, float fraction)
    {
        float covered = Vector3.Distance(projectile.Entity.StartPosition.OnGround(), ground);
        float left = Vector3.Distance(move.Context.TargetPoint(state).OnGround(), ground);
        float progress = move is MoveWithSpeedState
            ? covered / Math.Max(covered + left, 0.01f) : StepProgress.Of(move, state.Tag, fraction);
        return flight.HeightAt(progress, HeightOf(move.Context.TargetId), covered + left);
    }

    /// <summary>Of the part of a unit that the thing flies to; the ground's where there is none.</summary>
    float HeightOf(uint unitId) => Battle.FindUnit(unitId)?.HeightOf(flight.HitBox) ?? 0;
}
