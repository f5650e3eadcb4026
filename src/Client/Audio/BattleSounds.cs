namespace Vorsk.Client;

/// <summary>Sounds that a battle plays at certain moments.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class SoundsEffectsHolder : Component
{
    public SoundClip? MoveAcceptEffect { get; set; }
    public SoundClip? MoveRejectEffect { get; set; }
    public SoundClip? MoveServerAcceptEffect { get; set; }
    public SoundClip? HeroDeathEffect { get; set; }
    public SoundClip? HeroRespawnEffect { get; set; }
    public SoundClip? HeroLowHpEffect { get; set; }
    public SoundClip? HeroAggroByTowerEffect { get; set; }
    public SoundClip? BattleTheme { get; set; }
    public SoundClip? BossTheme { get; set; }
}

/// <summary>The music of battles.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class BattleBGMCollection : Component
{
    /// <summary>One of them accompanies the battle.</summary>
    public List<SoundClip> BattleBGMs { get; set; } = [];
    public SoundClip? SuddenDeathBGM { get; set; }
    public SoundClip? BattleEndBGM { get; set; }
    public SoundClip? BattleResultBGM { get; set; }
    public SoundClip? BattleResultSuddenDeathBGM { get; set; }
}
