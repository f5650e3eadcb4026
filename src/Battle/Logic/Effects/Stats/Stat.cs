namespace KelGameLogic;

/// <summary>
/// A number of a unit and the effects that change it. Its first reading in a step holds for the whole step,
/// so an effect added later counts from the next step on.
/// </summary>
public abstract partial class Stat<T> : StateItem where T : struct
{
    [Dump("baseValue")] public T BaseValue { get; private set; }

    /// <summary>None until an effect is added.</summary>
    EffectList? effects;

    [Fresh] T value;
    [Fresh, Dump("caclulated")] bool isRead;
    [Fresh] bool hadTurn;

    public void Init(T baseValue) => BaseValue = baseValue;

    public bool HasModifiers => effects is { HasItems: true };

    public T Value
    {
        get
        {
            if (isRead) return value;
            isRead = KeepsReading;
            return value = Combine(effects == null ? [] : effects.Items.Span);
        }
    }

    protected virtual bool KeepsReading => true;

    protected abstract T Combine(ReadOnlySpan<EffectInstance> active);

    public void Add(GameState state, ValueEffectInstance effect)
    {
        effects ??= NewList(state);
        effects.Add(state, effect);
    }

    EffectList NewList(GameState state)
    {
        var list = state.Pool.Take<EffectList>();
        list.HadTurn = hadTurn;
        return list;
    }

    public void Advance(GameState state)
    {
        hadTurn = true;
        effects?.Advance(state);
    }

    public void Clear(bool buffs, bool debuffs) => effects?.Clear(buffs, debuffs);
}
