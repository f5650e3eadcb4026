namespace KelGameLogic;

/// <summary>One player at one step: who of the heroes fights, and whether the battle is lost.</summary>
public sealed partial class PlayerState : EntityState
{
    public new PlayerEntity Entity => (PlayerEntity)base.Entity;

    /// <summary>In the order in which the heroes take turns.</summary>
    public IReadOnlyList<uint> HeroIds => Entity.HeroIds;

    /// <summary>Index of the hero on the field in <see cref="HeroIds"/>.</summary>
    [Dump] public int SelectedHeroIndex { get; set; }

    /// <summary>Since when all heroes are down; 0 while one is alive.</summary>
    [Dump] public uint NoMoreHeroTag { get; private set; }

    /// <summary>The player has given up going on. The client sets it; nobody else has a say in a battle alone.</summary>
    [Dump("willNotContinue")] public bool WillNotContinue { get; set; }

    [Dump] public bool IsAutoBattle { get; set; }

    /// <summary>Part of the digest, though nothing ever sets it.</summary>
    [Dump] uint LastExecuteActionTag => 0;

    /// <summary>A change of heroes waits for the end of an action.</summary>
    public bool SwitchPending { get; set; }

    /// <summary>0 for a player without heroes.</summary>
    public uint SelectedHeroId => SelectedHeroIndex < HeroIds.Count ? HeroIds[SelectedHeroIndex] : 0;
    public bool HasNoMoreHero => NoMoreHeroTag != 0;

    public void Init(PlayerEntity player, GameState state)
    {
        Init(player, FVector.Zero, FVector.Zero);
        IsAutoBattle = player.IsAutoBattle;
        var main = state.Pool.Take<PlayerMainState>();
        main.Init(state.Tag, player);
        PushState(main, state);
    }

    public HeroState? SelectedHero(GameState state) => state.Find<HeroState>(SelectedHeroId);

    public void UpdateNoMoreHeroTag(GameState state)
    {
        foreach (uint id in Entity.HeroIds)
        {
            if (state.Find<HeroState>(id) is not { IsDead: false }) continue;
            NoMoreHeroTag = 0;
            return;
        }
        if (NoMoreHeroTag == 0) NoMoreHeroTag = state.Tag;
    }

    /// <summary>The next hero in turn that is alive on the bench; 0 for none.</summary>
    public uint NextAvailableHeroId(GameState state)
    {
        for (int i = 1; i <= HeroIds.Count; i++)
            if (state.Find<HeroState>(HeroIds[(SelectedHeroIndex + i) % HeroIds.Count]) is { IsUnselected: true } hero)
                return hero.Id;
        return 0;
    }

    /// <summary>Whether the player may send another hero in. How long that one has rested is a different question.</summary>
    public bool MaySwitchTo(uint heroId, GameState state) =>
        Entity.HeroIds.Contains(heroId) && heroId != SelectedHeroId
        && state.Find<HeroState>(heroId) is { IsUnselected: true }
        && SelectedHero(state) is { IsDead: false, Running: not (HeroSwitchState or StunState) };

    /// <summary>
    /// Whether the player has lost: alone by giving up, among others when the time to come back is over or nobody fights any
    /// more.
    /// </summary>
    public bool IsOut(GameState state)
    {
        if (!HasNoMoreHero) return false;
        if (!state.Logic.HasSeveralPlayers) return WillNotContinue;
        return state.Tag + 1 >= NoMoreHeroTag + state.Logic.GameData.CoopContinueSteps || !IsAnybodyFighting(state);
    }

    static bool IsAnybodyFighting(GameState state)
    {
        foreach (var player in state.Logic.Players)
            if (state.Find<PlayerState>(player.Id) is { HasNoMoreHero: false }) return true;
        return false;
    }
}
