namespace KelGameLogic;

public sealed partial class ProjectileState : EntityState, IAttackDataSource
{
    public new ProjectileEntity Entity => (ProjectileEntity)base.Entity;

    public override uint? ShooterId => Entity.Shooter.Id;

    /// <summary>Steps since the shot.</summary>
    [Dump("TagElapse")] public uint Age { get; private set; }

    [Dump("AttackData")] AttackData AttackData => Entity.AttackData;

    partial void OnCopied(ProjectileState from) => Age++;

    public void Init(ProjectileEntity projectile, FVector facing) => Init(projectile, projectile.StartPosition, facing);

    public AttackData GetAttackData(GameState state) => Entity.AttackData;
}
