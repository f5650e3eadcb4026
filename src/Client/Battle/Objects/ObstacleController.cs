using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows an obstacle that a skill has put up: it rises from the ground and sinks back.</summary>
public sealed class ObstacleController : ClientObjectStateController
{
    const float RiseSeconds = 0.18f, Depth = 1.6f;
    BattleEffect? thing;
    Vector3 place;
    float risen;
    bool hasLeft;

    protected override void Begin(EntityState item, GameState state)
    {
        var obstacle = ((ObstacleState)item).Entity;
        (risen, hasLeft, place) = (0, false, Transform.LocalPosition);
        thing = Battle.Effects.Play(Battle.ThingOf(obstacle.Context.ActionId, IsFriend), place,
            item.Facing.End.OnGround())?.Hold();
        if (thing != null) thing.Transform.LocalScale = new(Size(obstacle.Data.ScaleX), 1, Size(obstacle.Data.ScaleY));
        ShowRisen();
    }

    /// <summary>It learns in its first step which way it stands.</summary>
    protected override void OnStep(EntityState item, GameState state)
    {
        if (thing != null && item.Facing.End != FVector.Zero)
            thing.Transform.LocalRotation = Angles.Look(item.Facing.End.OnGround(), Vector3.UnitY);
    }

    internal override void Leave() => hasLeft = true;
    internal override void ComeBack() => hasLeft = false;

    protected override void Update()
    {
        if (Battle.IsPaused) return;
        risen = Math.Clamp(risen + (hasLeft ? -1 : 1) * Time.Delta / RiseSeconds, 0, 1);
        ShowRisen();
        if (!hasLeft || risen > 0) return;
        thing?.End();
        thing = null;
        Release();
    }

    void ShowRisen()
    {
        if (thing != null) thing.Transform.LocalPosition = place - new Vector3(0, Depth * (1 - risen), 0);
    }

    /// <summary>No side is shorter than one.</summary>
    static float Size(FInt scale) => Math.Max(scale.ToFloat(), 1);
}
