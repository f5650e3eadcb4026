using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows what was shot, thrown or laid. The battle moves it on the ground; here it flies.</summary>
public sealed class ProjectileController : ClientObjectStateController
{
    /// <summary>How far ahead in the step the thing looks.</summary>
    const float Ahead = 0.1f;

    static readonly Flight Level = new();
    BattleEffect? thing;
    Flight flight = Level;
    float spin;

    protected override void Begin(EntityState item, GameState state)
    {
        var projectile = (ProjectileState)item;
        uint action = (projectile.Running as IActionStateContext)?.Context.ActionId ?? 0;
        var way = item.Facing.End.OnGround();
        thing = Battle.Effects.Play(Battle.ThingOf(action, IsFriend), Transform.LocalPosition, way)?.Hold();
        flight = thing?.Get<Flight>() ?? Level;
        thing?.Get<Tether>()?.Begin(Battle.Find(projectile.Entity.Shooter.Id) as UnitController);
        spin = 0;
        var skill = Battle.Looks.Skill(action);
        Battle.Effects.Play(skill.Release, Transform.LocalPosition + new Vector3(0, flight.ReleaseHeight, 0), way);
        Battle.Play(skill.ReleaseSound);
    }

    internal override void OnFrame(EntityState item, GameState state, float fraction)
    {
        if (thing == null) return;
        var projectile = (ProjectileState)item;
        Vector3 place = PlaceAt(projectile, state, fraction), way = PlaceAt(projectile, state, fraction + Ahead) - place;
        Transform.LocalPosition = thing.Transform.LocalPosition = place;
        if (flight.IgnoreLookAtDirection) return;
        spin += flight.Spin * Time.Delta;
        if (way.LengthSquared() < 1e-6f) way = item.Facing.End.OnGround();
        if (way == default) return;
        var turned = Angles.Look(way, Vector3.UnitY);
        thing.Transform.LocalRotation = flight.Spin == 0 ? turned : turned * Angles.FromEuler(new(0, 0, spin));
    }

    internal override void Leave()
    {
        thing?.End();
        thing = null;
        Release();
    }

    Vector3 PlaceAt(ProjectileState projectile, GameState state, float fraction)
    {
        var ground = Vector3.Lerp(projectile.Position.Start.OnGround(), projectile.Position.End.OnGround(), fraction);
        return ground with { Y = HeightAt(projectile, ground, state, fraction) };
    }

    float HeightAt(ProjectileState projectile, Vector3 ground, GameState state, float fraction)
    {
        var running = projectile.Running;
        while (running is WrappingActionState { Inner: { } inner }) running = inner;
        switch (running)
        {
            case ProjectileIdleWithHeightState idle:
                return Battle.Find(idle.Context.TargetId) is UnitController ridden ? HeightOf(ridden) : 0;
            case ProjectileIdleState or HammerIdleState or OvertimeCollideState or ProjectileFollowState:
                return 0;
            case MoveWithSpeedState or MoveWithFixTimeState or DirectionMoveState or MoveFacingDirectionState:
                var action = (ActionStateInstance)running;
                float aim = Battle.Find(action.Context.TargetId) is UnitController target ? HeightOf(target) : 0;
                float covered = Vector3.Distance(projectile.Entity.StartPosition.OnGround(), ground);
                float left = Vector3.Distance(action.Context.TargetPoint(state).OnGround(), ground);
                float progress = running is MoveWithSpeedState ? covered / Math.Max(covered + left, 0.01f) : StepProgress.Of(running, state.Tag, fraction);
                return flight.HeightAt(progress, aim, covered + left);
            default:
                return flight.ReleaseHeight;
        }
    }

    float HeightOf(UnitController unit) => unit.GetHitBox(flight.HitBox).Position.Y - unit.Transform.Position.Y;
}
