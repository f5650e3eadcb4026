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
        CreepState creep => creep.Entity.Model.Kind,
        _ => ObjectTypeFlag.Hero,
    };
}
