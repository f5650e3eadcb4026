namespace KelGameLogic;

/// <summary>An effect that changes the damage from single attackers.</summary>
public interface ITargetDamageModifier
{
    FInt MultiplierFor(uint attackerId);
}
