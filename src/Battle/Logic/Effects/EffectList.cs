namespace KelGameLogic;

/// <summary>
/// Effects of one kind on one unit. The list advances once per step; what is added after its turn advances at once,
/// so that it never matters whose turn came first.
/// </summary>
public partial class EffectList : StateItem
{
    [Dump("StateList")] public StepList<EffectInstance> Items { get; } = new();
    [Fresh, Dump("clearBuff")] bool clearBuff;
    [Fresh, Dump("clearDebuff")] bool clearDebuff;

    /// <summary>The list had its turn in this step. A list made later in the step is born with it.</summary>
    [Fresh] public bool HadTurn { get; set; }

    /// <summary>The list as the step before left it.</summary>
    [Fresh] EffectList? before;

    partial void OnCopied(EffectList from) => before = from;

    /// <summary>Effects that end in this step count until it is over.</summary>
    public bool HasItems => Items.Count > 0;

    /// <summary>The first effect as it was when the step began. A cap of stacks doesn't count.</summary>
    public EffectInstance? FirstAtStart
    {
        get
        {
            if (before == null) return null;
            foreach (var item in before.Items)
                if (!item.Ended && item is not StackableCapEffect) return item;
            return null;
        }
    }

    /// <summary>Adds the effect unless one of the same class takes it in.</summary>
    public void Add(GameState state, EffectInstance newcomer)
    {
        if (!newcomer.AllowDuplicate)
            foreach (var item in Items)
                if (!item.Ended && item.GetType() == newcomer.GetType() && item.Absorbs(newcomer)) return;
        Items.Add(newcomer);
        if (HadTurn) newcomer.Next(state);
    }

    public virtual void Advance(GameState state)
    {
        for (int i = 0; i < Items.Count; i++)
            if (!Items[i].Ended) Items[i].Next(state);
        HadTurn = true;
        RemoveMarked();
    }

    public void CollectTo(List<EffectInstance> effects)
    {
        foreach (var item in Items) effects.Add(item);
    }

    public virtual void Clear(bool buffs, bool debuffs)
    {
        clearBuff |= buffs;
        clearDebuff |= debuffs;
        if (HadTurn) RemoveMarked();
    }

    /// <summary>Takes all effects away at once.</summary>
    public void RemoveAll()
    {
        foreach (var item in Items)
            if (!item.Ended) item.Remove();
        Items.Clear();
    }

    void RemoveMarked()
    {
        if (!clearBuff && !clearDebuff) return;
        foreach (var item in Items)
            if (!item.Ended && ((item.IsBuff && clearBuff) || (item.IsDebuff && clearDebuff))) item.Remove();
    }
}
