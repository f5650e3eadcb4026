namespace KelGameLogic;

/// <summary>A unit acts the faster the more others are near the unit that the hit comes from.</summary>
public sealed class ObjectsNearbyAttackSpeedModEffectData : StatEffectData
{
    public ObjectsNearbyAttackSpeedModEffectData() => AllowDuplicate = false;

    [StorageKey("collision_radius")] public FInt Radius { get; init; }

    /// <summary>Added for each unit but the first.</summary>
    [StorageKey("percentage")] public uint Percentage { get; init; }

    [StorageKey("effect_duration")] public uint Milliseconds { get; init; }
    [StorageKey("skill_setup_flag")] public TargetKind Relations { get; init; }
    [StorageKey("object_type")] public ObjectTypeFlag ObjectTypes { get; init; }

    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.ActionSpeedModifier;

    public override uint GetDuration(int levelIndex) => GameLogicFacade.ToSteps(Milliseconds);

    public override StatChange GetChange(GameState state, StatEffect effect)
    {
        if (state.Find(effect.Context.SourceId) is not { } source) return StatChange.None;
        var filter = new Filter(this, source, state.Find(effect.Context.Command.OwnerId));
        int count = TargetQueries.UnitsInCircle(state, filter, source.Position.Start, Radius).Length;
        return StatChange.Adding(Math.Max(0, count - 1) * (FInt)Percentage / 100);
    }

    readonly struct Filter(ObjectsNearbyAttackSpeedModEffectData data, EntityState source, EntityState? owner) : ITargetFilter
    {
        public bool Accepts(GameState state, UnitState candidate) =>
            (candidate.TypeFlag() & data.ObjectTypes) != 0
                && TargetRules.MatchesRelation(source, candidate, data.Relations, owner);
    }
}
