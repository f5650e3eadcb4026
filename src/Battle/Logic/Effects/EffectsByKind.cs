namespace KelGameLogic;

/// <summary>
/// The effects of a unit by kind. A kind has a list only while it has effects. The lists have their turns in the order
/// of their kinds, and reach what is added to higher kinds on the way.
/// </summary>
public sealed partial class EffectsByKind : StateItem
{
    readonly StepMap<int, EffectList> lists = new();

    /// <summary>Kinds below this one have had their turn in this step.</summary>
    [Fresh] int turn;

    partial void OnCopied(EffectsByKind from)
    {
        for (int i = lists.Count - 1; i >= 0; i--)
            if (!lists.Values[i].HasItems) lists.Remove(lists.Keys[i]);
    }

    /// <summary>The effects of a kind; null without any.</summary>
    public EffectList? Find(int kind) => lists.TryGet(kind, out var list) ? list : null;

    public void Add(GameState state, int kind, EffectInstance effect)
    {
        var list = Find(kind);
        if (list == null)
        {
            list = state.Pool.Take<EffectList>();
            list.HadTurn = kind < turn;
            lists.Set(kind, list);
        }
        list.Add(state, effect);
    }

    /// <summary>Takes away all effects of a kind at once.</summary>
    public void Remove(int kind)
    {
        Find(kind)?.RemoveAll();
        lists.Remove(kind);
    }

    public void RemoveAll()
    {
        foreach (var list in lists.Values) list.RemoveAll();
        lists.Clear();
    }

    /// <summary>Appends all effects, whatever their kind.</summary>
    public void CollectTo(List<EffectInstance> effects)
    {
        foreach (var list in lists.Values) list.CollectTo(effects);
    }

    public void Clear(bool buffs, bool debuffs)
    {
        foreach (var list in lists.Values) list.Clear(buffs, debuffs);
    }

    /// <summary>Ends the effects that come from a record, whatever time they have left.</summary>
    public void End(SkillEffectData data)
    {
        foreach (var list in lists.Values)
            foreach (var effect in list.Items)
                if (effect.Data == data && !effect.Ended) effect.Remove();
    }

    public void Advance(GameState state)
    {
        while (NextKind() is { } kind)
        {
            turn = kind + 1;
            Find(kind)!.Advance(state);
        }
        turn = int.MaxValue;
    }

    int? NextKind()
    {
        int? next = null;
        foreach (int kind in lists.Keys)
            if (kind >= turn && (next == null || kind < next)) next = kind;
        return next;
    }
}
