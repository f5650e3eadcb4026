namespace KelGameLogic;

/// <summary>Why a hit left its target unharmed.</summary>
public enum HitResultKind
{
    Dodgeable = 0,
    Invulnerable = 1,
    CC_Immune = 2,
}
