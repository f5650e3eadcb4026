namespace KelGameLogic;

public sealed partial class PlayerState : EntityState
{
    public new PlayerEntity Entity => (PlayerEntity)base.Entity;

    [Dump("IsAutoBattle")] public bool IsAutoBattle { get; set; }

    /// <summary>Index of the hero on the field in <see cref="PlayerEntity.HeroIds"/>.</summary>
    public int SelectedHeroIndex { get; set; }

    public uint SelectedHeroId => Entity.HeroIds[SelectedHeroIndex];

    /// <summary>A change of heroes has been asked for and waits to be carried out.</summary>
    public bool SwitchPending { get; set; }

    public void Init(PlayerEntity player)
    {
        Init(player, FVector.Zero, FVector.Zero);
        IsAutoBattle = player.IsAutoBattle;
    }
}
