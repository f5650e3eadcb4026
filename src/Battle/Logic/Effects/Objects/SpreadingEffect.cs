namespace KelGameLogic;

/// <summary>A contagion. Whoever has it gives it to those nearby who never had it.</summary>
public sealed class SpreadEffectData : SkillEffectData<SpreadingEffect>
{
    /// <summary>What it does to each bearer, once.</summary>
    [StorageKey("inner_effect")] public SkillEffectData? InnerEffect { get; init; }

    /// <summary>What it does in the end to a bearer who has given it to nobody.</summary>
    [StorageKey("end_effect")] public SkillEffectData? EndEffect { get; init; }

    [StorageKey("spread_radius")] public uint Radius { get; init; }

    /// <summary>How long each bearer has it, in milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }

    /// <summary>Who can get it, seen from the bearer.</summary>
    [StorageKey("relation_flags")] public TargetKind Targets { get; init; }

    public uint DurationSteps => GameLogicFacade.ToSteps(Duration);

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. Present(InnerEffect, EndEffect)];

    public override void AddToTarget(GameState state, in ActionContext context, EffectInstance effect) =>
        effect.Bearer(state).AddContagion(state, effect);
}

public sealed partial class SpreadingEffect : ValueEffectInstance
{
    [Dump("isSpread")] bool hasSpread;
    [Dump] bool isAffected;

    public new SpreadEffectData Data => (SpreadEffectData)base.Data;

    public override uint Duration => Data.DurationSteps;

    public override void Init(UnitEntity owner, in ActionContext actionContext, SkillEffectData data, uint startStep)
    {
        base.Init(owner, actionContext, data, startStep);
        AllowDuplicate = true;
        IsBuff = Data.InnerEffect?.IsBuff == true;
        IsDebuff = Data.InnerEffect?.IsDebuff == true;
    }

    public override void Next(GameState state)
    {
        var bearer = Bearer(state);
        if (state.Tag >= StartStep + Data.DurationSteps)
        {
            Ended = true;
            if (!hasSpread) ApplyToBearer(Data.EndEffect, state);
            return;
        }
        if (!isAffected)
        {
            isAffected = true;
            ApplyToBearer(Data.InnerEffect, state);
        }
        Spread(bearer, state);
    }

    void Spread(UnitState bearer, GameState state)
    {
        var filter = new FighterFilter(bearer, Data.Targets, bearer);
        foreach (var near in TargetQueries.UnitsInCircle(state, filter, bearer.Position.Start, Data.Radius))
        {
            if (near == Owner || !state.Find<UnitState>(near.Id)!.CanCatch(Context)) continue;
            hasSpread = true;
            Data.Apply(state, Context with { TargetId = near.Id });
        }
    }
}
