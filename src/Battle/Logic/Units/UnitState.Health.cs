namespace KelGameLogic;

public abstract partial class UnitState
{
    /// <summary>Rounded down.</summary>
    public uint HpPercent => (uint)((ulong)Hp.CurrentHP * 100 / Stats.MaxHP);

    /// <summary>Takes HP and reports it. The last HP kill the unit.</summary>
    /// <param name="blockUltimate">The hit charges nobody's ultimate.</param>
    public void TakeDamage(GameState state, uint damage, in ActionContext context, bool blockUltimate = false)
    {
        state.Post(LogicEventType.OnActionDoDamage, context, Id);
        state.Post(LogicEventType.OnReceiveDamage, context, Id);
        if (blockUltimate) state.Post(LogicEventType.OnBlockUltiCharge, context, Id);

        bool wasAlive = Hp.CurrentHP > 0;
        Hp.CurrentHP -= Math.Min(damage, Hp.CurrentHP);
        Stats.SpendCaps(damage);
        bool isKill = wasAlive && Hp.CurrentHP == 0;
        if (isKill)
        {
            Die(state);
            state.Post(LogicEventType.OnActionKill, context, Id);
        }
        state.Statistics?.AddDamage(context.ActionId, state.Tag, context.Command.OwnerId, Id, state.Mission.Level.Id, damage,
            isKill, Position.End);
    }

    /// <summary>What the unit does when its HP are gone.</summary>
    public abstract void Die(GameState state);

    /// <summary>Nobody comes back to life by it, as he would die once more.</summary>
    public void Heal(uint amount)
    {
        if (Hp.CurrentHP > 0 && Hp.CurrentHP < Stats.MaxHP) Hp.CurrentHP = (uint)Math.Min((ulong)Hp.CurrentHP + amount, Stats.MaxHP);
    }

    public void RestoreFull(bool resetActions)
    {
        Hp.CurrentHP = Stats.MaxHP;
        if (!resetActions) return;
        foreach (var resource in Resources.Values) resource.Refill();
    }

    /// <summary>Sums up the HP that effects on this unit are still going to take.</summary>
    public void UpdateDotTotal() => Hp.CurrentDOT = LeftOver(OverTimeState.Damage);

    /// <summary>Sums up the HP that effects on this unit are still going to give.</summary>
    public void UpdateHotTotal() => Hp.CurrentHOT = LeftOver(OverTimeState.Heal);

    uint LeftOver(OverTimeState kind)
    {
        uint sum = 0;
        if (Hp.CurrentHP == 0) return sum;
        foreach (var item in Hp.Items)
            if (item is OverTimeEffect effect && effect.CurrentState == kind) sum += effect.LeftOverValue;
        return sum;
    }

    /// <summary>The factor of damage from one attacker.</summary>
    public FInt GetTargetDamageMultiplier(uint attackerId) =>
        TargetModifiers.HasItems
            ? ((TargetedDamageReceiveModEffect)TargetModifiers.Items[0]).MultiplierFor(attackerId)
            : FInt.One;

    /// <summary>Ends all buffs and debuffs.</summary>
    public void ClearEffects() => ClearEffects(buffs: true);

    public void ClearDebuffs() => ClearEffects(buffs: false);

    void ClearEffects(bool buffs)
    {
        Stats.Clear(buffs, debuffs: true);
        Spreading.Clear(buffs, debuffs: true);
        Shield.Clear(buffs, debuffs: true);
        Hp.Clear(buffs, debuffs: true);
        statuses.Clear(buffs, debuffs: true);
        TargetModifiers.Clear(buffs, debuffs: true);
    }
}
