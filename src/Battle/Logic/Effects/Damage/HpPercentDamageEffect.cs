namespace KelGameLogic;

/// <summary>Takes a share of the target's maximum HP. Weak attackers are limited in what they can take so.</summary>
public class TrueHpPercentDamageEffectData : DamageEffectData<HpPercentDamageEffect>
{
    [StorageKey("hp_percent_damage")] public uint Percent { get; init; }

    public virtual uint GetWhole(UnitState target) => target.Stats.MaxHP;
}

/// <summary>The same, or a share of what the target has left.</summary>
public sealed class HpPercentDamageEffectData : TrueHpPercentDamageEffectData
{
    [StorageKey("use_current_hp")] public bool UsesCurrentHp { get; init; }

    public override uint GetWhole(UnitState target) => UsesCurrentHp ? target.Hp.CurrentHP : base.GetWhole(target);
}

public sealed partial class HpPercentDamageEffect : DamageEffect
{
    protected override void Strike(GameState state)
    {
        var target = Bearer(state);
        var record = (TrueHpPercentDamageEffectData)Data;
        uint share = Math.Max(1, (uint)((ulong)record.GetWhole(target) * record.Percent / 100));
        var attack = FInt.Max(Context.AttackData.PhysicAttack, Context.AttackData.MagicAttack);
        Damage = state.Logic.GameData.PercentDamageCap?.CapDamage(attack, share) ?? share;
        target.TakeDamage(state, Damage, Context, record.BlocksUltimateCharge);
    }
}
