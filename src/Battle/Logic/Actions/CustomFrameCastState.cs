namespace KelGameLogic;

/// <summary>A cast that ends the sooner, the nearer it is aimed.</summary>
public sealed class CastStateCustomFrameData : CastStateData
{
    /// <summary>
    /// The part of the cast that is played, in percent: for a point at the caster, and for one at the full
    /// distance.
    /// </summary>
    [StorageKey("custom_frame_min_percent")] public FInt MinPercent { get; init; }
    [StorageKey("custom_frame_max_percent")] public FInt MaxPercent { get; init; }
    [StorageKey("max_distance")] public FInt FullDistance { get; init; }

    public override ActionStateInstance CreateState(uint startStep, Entity owner, in ActionContext context, bool isFirstState) =>
        Create<CustomFrameCastState>(startStep, owner, context, isFirstState);

    /// <summary>The part of the cast that is played, at most 1.</summary>
    public FInt EndOfCast(FInt distance)
    {
        var share = FullDistance == 0 ? FInt.One : distance / FullDistance;
        return FInt.Min(FInt.One, (MinPercent + (MaxPercent - MinPercent) * share) / 100);
    }
}

public sealed partial class CustomFrameCastState : CastState
{
    /// <summary>0 until the first step has measured the distance.</summary>
    [Dump("endFramePercent")] FInt end;

    [Dump("currentProgress")] FInt played;

    /// <summary>In steps, as far as it is played.</summary>
    public uint Length => FInt.Max(1, end * GameLogicFacade.ToOneOrMoreSteps(Data.Duration)).ToUInt();

    public new CastStateCustomFrameData Data => (CastStateCustomFrameData)base.Data;

    protected override bool Advance(EntityState owner, GameState state)
    {
        base.Advance(owner, state);
        if (end == 0)
        {
            end = Data.EndOfCast(FVector.Distance(owner.Position.Start, Context.TargetPoint(state)));
            Progress.End = end;
        }
        played = (FInt)(state.Tag - StartStep) / GameLogicFacade.ToOneOrMoreSteps(Data.Duration);
        return played >= end;
    }
}
