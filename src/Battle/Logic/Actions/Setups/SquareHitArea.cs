namespace KelGameLogic;

/// <summary>A rectangle ahead of the source. With <see cref="TargetKind.Anywhere"/> its effects meet only the ground.</summary>
public sealed class SquareSkillSetupData : SkillSetupData<SquareHitArea>
{
    [StorageKey("setup_width")] public FInt Width { get; init; }
    [StorageKey("width_lvl_values")] public SkillProgressionData<FInt>? WidthByLevel { get; init; }

    /// <summary>0 for a rectangle that reaches to the aimed position.</summary>
    [StorageKey("setup_range")] public FInt Range { get; init; }
    [StorageKey("range_lvl_values")] public SkillProgressionData<FInt>? RangeByLevel { get; init; }

    /// <summary>Only read where the area is shown.</summary>
    [StorageKey("setup_range_offset")] public FInt ShownRangeOffset { get; init; }

    /// <summary>The rectangle begins at the aimed position instead of at the source.</summary>
    [StorageKey("setup_allow_detach")] public bool IsDetached { get; init; }

    /// <summary>For the unit nearest to the source.</summary>
    [StorageKey("main_target_effects")] public SkillEffectData[] MainTargetEffects { get; init; } = [];

    /// <summary>The nearest unit receives nothing of what the others do.</summary>
    [StorageKey("exclude_main_target")] public bool ExcludesMainTarget { get; init; }

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. MainTargetEffects];

    public FInt GetWidth(int levelIndex) => SkillProgressionData<FInt>.ValueAt(WidthByLevel, levelIndex, Width);
    public FInt GetRange(int levelIndex) => SkillProgressionData<FInt>.ValueAt(RangeByLevel, levelIndex, Range);

    public override string? Describe(DescriptionVariableType type, int levelIndex) => type switch
    {
        DescriptionVariableType.Range or DescriptionVariableType.Height => DescriptionText.RoundToHalf(GetRange(levelIndex)),
        DescriptionVariableType.Width => DescriptionText.RoundToHalf(GetWidth(levelIndex)),
        _ => null,
    };

    public RectangleArea GetArea(EntityState source, FVector aimedPosition, uint actionId)
    {
        var place = source.Position.Start;
        var way = aimedPosition - place;
        var range = GetRange(source.GetActionLevelIndex(actionId));
        // Aimed at its own place, the source strikes ahead.
        var direction = way == FVector.Zero && range != 0 ? source.Facing.End : way;
        var area = new RectangleArea(
            IsDetached ? aimedPosition : place, direction.Normalized, range == 0 ? way.Length : range);
        return TargetQueries.PlaceRectangle(area, Placement, IsOffsetInWorld, IsTargetOffsetInWorld);
    }
}

public sealed partial class SquareHitArea : SkillSetupInstance
{
    public new SquareSkillSetupData Data => (SquareSkillSetupData)base.Data;

    public RectangleArea Area { get; private set; }

    public override void Begin(GameState state)
    {
        if (TakeSource(state) is not { } source) return;
        Area = Data.GetArea(source, Context.TargetPoint(state), Context.ActionId);
        if (Data.Targets.Has(TargetKind.Anywhere)) ApplyEffects(state, 0, source.Position.Start);
        else HitUnits(state, source);
    }

    /// <summary>The follow-ups also start when only the nearest unit was hit and is left out.</summary>
    void HitUnits(GameState state, EntityState source)
    {
        var filter = new HitFilter(state, Context, Data.Targets);
        var hits = TargetQueries.UnitsInRectangle(
            state, filter, Area.Start, Area.Direction, Data.GetWidth(Context.LevelIndex), Area.Length);
        var nearest = Data.MainTargetEffects.Length == 0 ? null : TargetQueries.Nearest(state, hits, source.Position.Start, hits);
        if (nearest != null)
            foreach (var effect in Data.MainTargetEffects) ApplyEffect(state, effect, nearest.Id);

        bool hitsNobody = true;
        foreach (var unit in hits)
        {
            if (unit == nearest && Data.ExcludesMainTarget) continue;
            hitsNobody = false;
            ApplyEffects(state, unit.Id);
        }
        if (hitsNobody) StartFollowUps(state);
    }
}
