namespace KelGameLogic;

/// <summary>A change of one stat for some time. How much and how long is told by its record.</summary>
public partial class StatEffect : ValueEffectInstance
{
    /// <summary>What merged applications have added.</summary>
    [Dump("increasedDurationInTag")] uint addedSteps;

    public UnitStat Stat { get; private set; }

    StatEffectData Record => (StatEffectData)Data;

    public override uint Duration => Record.GetDuration(Context.LevelIndex) + addedSteps;

    public void Init(GameState state, UnitEntity owner, in ActionContext context, StatEffectData data, UnitStat stat)
    {
        Init(owner, context, data, state.Tag);
        Stat = stat;
        if (data.IsSettledAtStart) Change = data.GetChange(state, this);
    }

    public override void Next(GameState state)
    {
        uint age = state.Tag - StartStep;
        if (age < Record.GetTurns(Context.LevelIndex) + addedSteps)
        {
            if (!Record.IsSettledAtStart) Change = Record.GetChange(state, this);
            if (age == 0 && Stat == UnitStat.MaxHP) RaiseHp(Bearer(state));
            return;
        }
        Remove();
        Change = Record.GetLastChange(this);
    }

    public override void Remove()
    {
        base.Remove();
        if (Stat == UnitStat.MaxHP) LowerHp(Bearer(Owner.Logic.Current));
    }

    public override bool Absorbs(EffectInstance newcomer)
    {
        if (newcomer.Data.GetType() != Data.GetType()) return false;
        Record.Merge(this, (StatEffect)newcomer);
        return true;
    }

    public void Prolong(uint steps, FInt bonus)
    {
        addedSteps += steps;
        Change = Change with { Bonus = BonusValue + bonus };
    }

    /// <summary>A new maximum takes the present HP along.</summary>
    void RaiseHp(UnitState unit)
    {
        unit.Hp.CurrentHP = (unit.Hp.CurrentHP * Modifier).ToUInt() + BonusValue.ToUInt();
        unit.Stats.RefreshMaxHp();
    }

    /// <summary>Nobody dies of the end of an effect.</summary>
    void LowerHp(UnitState unit)
    {
        uint left = (unit.Hp.CurrentHP / Modifier).ToUInt(), bonus = BonusValue.ToUInt();
        if (unit.Hp.CurrentHP != 0) unit.Hp.CurrentHP = left > bonus ? left - bonus : 1;
        Change = StatChange.None;
        unit.Stats.RefreshMaxHp();
    }
}
