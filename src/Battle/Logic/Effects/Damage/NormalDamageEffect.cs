namespace KelGameLogic;

/// <summary>A hit of attack against defence, or what comes back from it to the attacker.</summary>
public sealed partial class NormalDamageEffect : DamageEffect
{
    /// <summary>
    /// The effect hurts nobody: it works out the hit once more, with a critical roll of its own, for what comes back.
    /// </summary>
    [Dump("reflectedState")] public bool IsForAttacker { get; set; }

    /// <summary>What struck. Nothing comes back to a projectile, nor to whoever fired it.</summary>
    [Dump("Attacker")] uint AttackerId => Context.SourceId;

    [Dump("AttackData")] AttackData Attack => Context.AttackData;
    [Dump("Data")] Type RecordClass => Data.GetType();

    NormalDamageEffectData Record => (NormalDamageEffectData)Data;
    int Level => Context.LevelIndex;

    protected override void Strike(GameState state)
    {
        if (state.Find(Context.TargetId) is not UnitState { IsDead: false } target) return;
        var damage = Record.GetAttack(Attack) + GetDistanceBonus(target);
        if (IsForAttacker) ReturnThorns(state, target, damage.ToUInt());
        damage = Record.Absorb(target, damage);
        bool isCritical = RollCritical(state);
        if (isCritical) damage = damage * Attack.CriticalDamage / 100;
        if (damage == 0) return;

        var typeFactor = state.Logic.GameData.GetDamageTypeMultiplier(Attack.AttackType, target.Entity.ModelType);
        damage = FInt.Max(FInt.Zero, TargetRules.SquareOverSum(damage, Record.GetDefence(target)));
        damage = damage * typeFactor * Record.GetFactor(Level) + Record.GetBonus(Level);
        damage = damage * target.GetTargetDamageMultiplier(Context.Command.OwnerId) * Record.GetReduction(target);
        Damage = Cap(state, target, Math.Max(1, FInt.CeilToUInt(FInt.Max(FInt.Zero, damage))));

        if (IsForAttacker)
        {
            ReturnReflection(state, target);
            StealLife(state);
            return;
        }
        HitResult = isCritical ? HitResult.Critical
            : typeFactor > 1 ? HitResult.Effective
            : typeFactor < 1 ? HitResult.NonEffective
            : HitResult.Normal;
        target.TakeDamage(state, Damage, Context, Record.BlocksUltimateCharge);
    }

    FInt GetDistanceBonus(UnitState target)
    {
        var percent = Record.GetDistancePercent(Level);
        if (percent == 0) return FInt.Zero;
        return (target.Position.Start - Context.OwnerPosition).Length * (percent / 100 * Record.GetAttack(Attack));
    }

    /// <summary>The roll is always made: later ones depend on it.</summary>
    bool RollCritical(GameState state) =>
        state.Logic.Random.Next(0, 100) < (long)Attack.CriticalChance + Record.GetCriticalChance(Level);

    /// <summary>A shield gives back a part of the attack itself, to attackers that are near.</summary>
    void ReturnThorns(GameState state, UnitState target, uint attack)
    {
        var percent = target.Shield.ReflectionPercent;
        if (percent == 0 || state.Find(AttackerId) is not UnitState attacker) return;
        if ((target.Position.Start - attacker.Position.Start).Length < target.Shield.ReflectionRange)
            Return(state, attacker, attack, percent);
    }

    void ReturnReflection(GameState state, UnitState target)
    {
        var percent = target.Stats.DamageReflectionAtStart;
        if (percent != 0 && state.Find(AttackerId) is UnitState attacker) Return(state, attacker, Damage, percent);
    }

    /// <summary>Only whole hundreds of percent come back.</summary>
    void Return(GameState state, UnitState attacker, uint amount, FInt percent) =>
        attacker.TakeDamage(state, amount * (percent / 100).ToUInt(), Context, Record.BlocksUltimateCharge);

    void StealLife(GameState state)
    {
        var percent = Record.GetLifeStealPercent(Level);
        if (percent != 0 && state.Find(AttackerId) is UnitState attacker) attacker.Heal((percent / 100 * Damage).ToUInt());
    }
}
