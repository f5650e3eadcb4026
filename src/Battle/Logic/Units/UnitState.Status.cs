namespace KelGameLogic;

public abstract partial class UnitState
{
    EffectsByKind statuses = new();

    /// <summary>The step after that of the latest command whose contagion the unit has had; 0 before the first one.</summary>
    uint immuneBefore;

    /// <summary>The object that this unit is taunted by; 0 when it isn't.</summary>
    public uint TaunterId { get; set; }

    [Dump("ListOfStatusEffectSnapshots")]
    EffectList?[] StatusTable
    {
        get
        {
            var table = new EffectList?[(int)StatusKind.Count];
            for (int i = 0; i < table.Length; i++) table[i] = statuses.Find(i);
            return table;
        }
    }

    public bool HasSpreadingEffect => Spreading.HasItems;

    /// <summary>
    /// Whether the unit can get a contagion from another one. Nobody gets the same one twice, or those who stand together would hand
    /// it to each other for ever.
    /// </summary>
    public bool CanCatch(in ActionContext cause) => !HasSpreadingEffect && cause.ExeTag >= immuneBefore;

    public void AddContagion(GameState state, EffectInstance contagion)
    {
        immuneBefore = Math.Max(immuneBefore, contagion.Context.ExeTag + 1);
        Spreading.Add(state, contagion);
    }

    /// <summary>Whether the unit bears the status now, counting what was added in this step.</summary>
    public bool HasStatus(StatusKind kind) =>
        kind == StatusKind.DISABLED ? Machine.Pending is IEffectState : GetStatus(kind) is { HasItems: true };

    /// <summary>The effects of a kind; null without any.</summary>
    public EffectList? GetStatus(StatusKind kind) => statuses.Find((int)kind);

    /// <summary>How often a status was applied, as the step began.</summary>
    public int GetStackCount(StatusKind kind) =>
        GetStatus(kind)?.FirstAtStart is IStackedEffect effect ? effect.StackCount : 0;

    /// <summary>Appends every effect on the unit, those that end in this step too, for whoever shows them.</summary>
    public void CollectEffects(List<EffectInstance> into)
    {
        Hp.CollectTo(into);
        Shield.CollectTo(into);
        Spreading.CollectTo(into);
        TargetModifiers.CollectTo(into);
        statuses.CollectTo(into);
        Stats.CollectTo(into);
    }

    /// <param name="sourceId">The unit that the effect comes from; a taunted unit attacks it.</param>
    public void AddStatus(GameState state, StatusKind kind, EffectInstance effect, uint sourceId)
    {
        if (kind == StatusKind.TAUNTED) TaunterId = sourceId;
        statuses.Add(state, (int)kind, effect);
    }

    /// <summary>Takes away all effects of a kind at once, whoever they come from.</summary>
    public void ClearStatus(StatusKind kind)
    {
        if (kind == StatusKind.TAUNTED) TaunterId = 0;
        statuses.Remove((int)kind);
    }

    /// <summary>Takes away all statuses.</summary>
    public void ClearStatuses()
    {
        TaunterId = 0;
        statuses.RemoveAll();
    }
}
