namespace KelGameLogic;

/// <summary>What equipped gear adds to a hero.</summary>
public readonly record struct GearStats(
    int Hp, int PhysicalDefence, int MagicalDefence, int PhysicalAttack, int MagicalAttack, int MoveSpeed, int AttackSpeed)
{
    public static GearStats Sum(GearStats a, GearStats b) => new(
        a.Hp + b.Hp,
        a.PhysicalDefence + b.PhysicalDefence,
        a.MagicalDefence + b.MagicalDefence,
        a.PhysicalAttack + b.PhysicalAttack,
        a.MagicalAttack + b.MagicalAttack,
        a.MoveSpeed + b.MoveSpeed,
        a.AttackSpeed + b.AttackSpeed);
}
