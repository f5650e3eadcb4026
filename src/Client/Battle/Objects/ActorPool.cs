using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Finds the presenter for an object of the battle by its kind, and keeps those that are free.</summary>
sealed class ActorPool(BattleActors battle)
{
    readonly Dictionary<object, Stack<ClientObjectStateController>> free = [];

    /// <returns>Null for what has no place on the field: players and the mission.</returns>
    public ClientObjectStateController? Take(EntityState item) => item switch
    {
        UnitState unit => TakeUnit(battle.Looks.Fighter(unit)),
        ProjectileState => Take<ProjectileController>(typeof(ProjectileController), "effects/actors/Projectile"),
        ObstacleState => Take<ObstacleController>(typeof(ObstacleController), "effects/actors/Obstacle"),
        IndicatorEntityState => Take<IndicatorController>(typeof(IndicatorController), "effects/actors/Indicator"),
        _ => null,
    };

    public void TakeBack(ClientObjectStateController actor) => free[KindOf(actor)].Push(actor);

    /// <summary>Figures of one look are used again for each other.</summary>
    UnitController TakeUnit(FighterLook look)
    {
        var unit = Take<UnitController>(look, "effects/actors/Unit");
        unit.Look = look;
        return unit;
    }

    T Take<T>(object kind, string template) where T : ClientObjectStateController
    {
        if (!free.TryGetValue(kind, out var stack)) free.Add(kind, stack = []);
        return stack.TryPop(out var actor) ? (T)actor : battle.Scene.Templates.Get(template).Create(battle.Object).Get<T>()!;
    }

    static object KindOf(ClientObjectStateController actor) => actor is UnitController unit ? unit.Look : actor.GetType();
}
