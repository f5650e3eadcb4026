namespace KelGameLogic;

/// <summary>
/// Turns an action that can only be aimed at the ground, but was given a unit, into one aimed before that unit.
/// </summary>
static class GroundTarget
{
    public static void Convert(StateInstance? candidate, GameState state)
    {
        if (candidate is not ActionStateInstance { IsFirstState: true } action) return;
        ref var context = ref action.Context;
        if (context.TargetId == 0 || context.Action is not { AimsAtGroundOnly: true } data) return;
        if (state.Find(context.TargetId) is not { } target || state.Find(context.Command.OwnerId) is not { } owner) return;
        context.TargetPosition = AimedPoint(owner, target, data.QuickCastOffset);
        context.TargetId = 0;
    }

    static FVector AimedPoint(EntityState owner, EntityState target, FVector offset)
    {
        var from = owner.Position.End;
        var way = target.Position.End - from;
        var direction = way.NormalizedInside;
        var nearEdge = from + direction * (way.Length - target.HitRadius);
        var placed = TargetQueries.LocalToWorld(nearEdge, direction, offset, ignoreFacing: false);
        return (placed - from) * direction > FInt.Zero ? placed : target.Position.End;
    }
}
