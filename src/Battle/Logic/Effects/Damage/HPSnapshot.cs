namespace KelGameLogic;

/// <summary>A unit's health and the effects on it.</summary>
public sealed partial class HPSnapshot : EffectList
{
    [Dump("CurrentHP")] public uint CurrentHP { get; set; }

    /// <summary>Damage and healing still to come from effects that run on.</summary>
    [Dump("CurrentDOT")] public uint CurrentDOT { get; set; }
    [Dump("CurrentHOT")] public uint CurrentHOT { get; set; }
}
