namespace KelGameLogic;

public abstract partial class UnitState
{
    /// <summary>Only the kinds that the unit has had an effect of.</summary>
    readonly StepMap<StatusKind, EffectList> statuses = new();

    /// <summary>Kinds below this one have had their turn in this step.</summary>
    [Fresh] StatusKind statusTurn;

    /// <summary>The object that this unit is taunted by; 0 when it isn't.</summary>
    public uint TaunterId { get; set; }

    [Dump("ListOfStatusEffectSnapshots")]
    EffectList?[] StatusTable
    {
        get
        {
            var table = new EffectList?[(int)StatusKind.Count];
            for (int i = 0; i < statuses.Count; i++) table[(int)statuses.Keys[i]] = statuses.Values[i];
            return table;
        }
    }

    public bool HasSpreadingEffect => Spreading.HasItems;

    /// <summary>Whether the unit bears the status now, counting what was added in this step.</summary>
    public bool HasStatus(StatusKind kind) =>
        kind == StatusKind.DISABLED ? Machine.Pending is IEffectState : GetStatus(kind) is { HasItems: true };

    /// <summary>The effects of a kind; null without any.</summary>
    public EffectList? GetStatus(StatusKind kind) => statuses.TryGet(kind, out var list) ? list : null;

    /// <summary>How often a status was applied, as the step began.</summary>
    public int GetStackCount(StatusKind kind) =>
        GetStatus(kind)?.FirstAtStart is IStackedEffect effect ? effect.StackCount : 0;

    /// <param name="sourceId">The unit that the effect comes from; a taunted unit attacks it.</param>
    public void AddStatus(GameState state, StatusKind kind, EffectInstance effect, uint sourceId)
    {
        if (!statuses.TryGet(kind, out var list))
        {
            list = state.Pool.Take<EffectList>();
            list.HadTurn = kind < statusTurn;
            statuses.Set(kind, list);
        }
        if (kind == StatusKind.TAUNTED) TaunterId = sourceId;
        list.Add(state, effect);
    }

    /// <summary>Takes away all effects of a kind at once, whoever they come from.</summary>
    public void ClearStatus(StatusKind kind)
    {
        if (GetStatus(kind) is { } list)
        {
            list.Items.Clear();
            statuses.Remove(kind);
        }
        if (kind == StatusKind.TAUNTED) TaunterId = 0;
    }

    /// <summary>Goes up through the kinds, reaching those that are added to higher kinds on the way.</summary>
    void AdvanceStatuses(GameState state)
    {
        while (NextStatus() is { } kind)
        {
            statusTurn = kind + 1;
            GetStatus(kind)!.Advance(state);
        }
        statusTurn = StatusKind.Count;
    }

    StatusKind? NextStatus()
    {
        StatusKind? next = null;
        foreach (var kind in statuses.Keys)
            if (kind >= statusTurn && (next == null || kind < next)) next = kind;
        return next;
    }

    void ForgetEmptyStatuses()
    {
        for (int i = statuses.Count - 1; i >= 0; i--)
            if (!statuses.Values[i].HasItems) statuses.Remove(statuses.Keys[i]);
    }
}
