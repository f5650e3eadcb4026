namespace KelGameLogic;

/// <summary>Takes a fixed number of HP, whatever the target's defence.</summary>
public sealed class TrueDamageEffectData : DamageEffectData<TrueDamageEffect>
{
    [StorageKey("true_damage")] public uint Damage { get; init; }
    [StorageKey("true_damage_lvl_values")] public SkillProgressionData<uint>? DamageByLevel { get; init; }

    public uint GetDamage(int levelIndex) => Math.Max(1, SkillProgressionData<uint>.ValueAt(DamageByLevel, levelIndex, Damage));
}

public sealed partial class TrueDamageEffect : DamageEffect
{
    protected override void Strike(GameState state)
    {
        var target = Bearer(state);
        var record = (TrueDamageEffectData)Data;
        Damage = Cap(state, target, record.GetDamage(Context.LevelIndex));
        target.TakeDamage(state, Damage, Context, record.BlocksUltimateCharge);
    }
}
