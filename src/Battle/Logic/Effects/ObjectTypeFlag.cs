namespace KelGameLogic;

/// <summary>Kinds of objects that a record can choose among.</summary>
[Flags]
public enum ObjectTypeFlag
{
    None = 0,
    Mob = 1,
    Projectile = 2,
    Boss = 4,
    Hero = 8,

    /// <summary>A creep that stands for a thing.</summary>
    NonCreep = 16,
}

public static class ObjectTypeFlagExtensions
{
    /// <summary>Whatever is neither a projectile nor a creep counts as a hero.</summary>
    public static ObjectTypeFlag TypeFlag(this EntityState item) => item switch
    {
        { ShooterId: not null } => ObjectTypeFlag.Projectile,
        CreepState creep => creep.Entity.Model.IsBoss switch
        {
            0 => ObjectTypeFlag.Mob,
            1 or 2 => ObjectTypeFlag.Boss,
            3 => ObjectTypeFlag.NonCreep,
            _ => ObjectTypeFlag.None,
        },
        _ => ObjectTypeFlag.Hero,
    };
}
