using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows one object of the battle. It only looks at the simulation; its object is used again for later ones.</summary>
public abstract class ClientObjectStateController : Component
{
    protected BattleActors Battle { get; private set; } = null!;

    /// <summary>The battle's object; null while nothing is shown.</summary>
    public Entity? LogicController { get; private set; }

    public uint ObjectID => LogicController?.Id ?? 0;
    public uint PlayerID => LogicController?.PlayerId ?? 0;

    /// <summary>The side that the object is on now.</summary>
    public uint TeamID { get; private set; }

    public bool IsHero => LogicController is HeroEntity;
    public bool IsBoss => LogicController is CreepEntity { Model.Kind: ObjectTypeFlag.Boss };
    public bool IsFriend => TeamID == Battle.TeamId;

    /// <summary>The last step in which the object was in the battle.</summary>
    internal uint SeenStep { get; set; }

    /// <summary>
    /// Whether this shows the object. When an order comes late, steps run again, and another object can get the id of one that
    /// never came.
    /// </summary>
    internal bool Shows(EntityState item) =>
        LogicController is { } shown && item.Id == shown.Id && item.Entity.GetType() == shown.GetType()
            && RecordOf(item.Entity) == RecordOf(shown);

    static object? RecordOf(Entity entity) => entity switch
    {
        UnitEntity unit => unit.Model,
        ProjectileEntity projectile => projectile.Data,
        ObstacleEntity obstacle => obstacle.Data,
        IndicatorEntity indicator => indicator.Data,
        _ => null,
    };

    internal void Init(BattleActors battle, EntityState item, GameState state)
    {
        (Battle, LogicController, TeamID) = (battle, item.Entity, item.TeamId);
        Transform.LocalPosition = item.Position.Start.OnGround();
        Object.ActiveSelf = true;
        Begin(item, state);
    }

    internal void Step(EntityState item, GameState state)
    {
        TeamID = item.TeamId;
        OnStep(item, state);
    }

    /// <summary>The object has left the battle. It may take its time to go; then it calls <see cref="Release"/>.</summary>
    internal virtual void Leave() => Release();

    /// <summary>While the object was going, steps were computed anew, and now it hasn't left.</summary>
    internal virtual void ComeBack() { }

    /// <summary>The battle is over, and nothing moves the object any more.</summary>
    internal virtual void Rest() { }

    /// <summary>The object has just come into the battle.</summary>
    protected abstract void Begin(EntityState item, GameState state);

    protected virtual void OnStep(EntityState item, GameState state) { }

    /// <param name="fraction">How far the frame is within the step.</param>
    internal virtual void OnFrame(EntityState item, GameState state, float fraction) =>
        Transform.LocalPosition = item.Position.OnGround(fraction);

    protected void Release()
    {
        Battle.TakeBack(this);
        LogicController = null;
        Object.ActiveSelf = false;
    }
}
