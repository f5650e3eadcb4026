namespace KelGameLogic;

/// <summary>Charges the target's ultimate actions.</summary>
public sealed class ChargeUltimateData : SkillEffectData
{
    /// <summary>Share of a full charge; a negative one takes it away.</summary>
    [StorageKey("amount")] public FInt Amount { get; init; }

    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(context.TargetId) is not UnitState target) return;
        foreach (var resource in target.Resources.Values)
            (resource as UltimateResource)?.AddCharge(Amount);
    }
}
