using KelGameLogic;

namespace Vorsk.Client;

/// <summary>A sign that lies on the ground under a unit. It is made when it is first shown.</summary>
/// <param name="make">Gets the parent of all that lies on the field.</param>
sealed class UnitSign(Func<SceneObject, SceneObject> make)
{
    SceneObject? sign;

    /// <param name="radius">How far around the unit it reaches.</param>
    public void Show(EntityState unit, float fraction, float radius)
    {
        if (MapSingleton.Instance is not { } map) return;
        if (!sign.Alive()) sign = make(map.ModelContainer);
        sign.ActiveSelf = true;
        sign.Transform.LocalPosition = unit.Position.OnGround(fraction);
        sign.Transform.LocalScale = new(radius * 2);
    }

    public void Hide()
    {
        if (sign.Alive()) sign.ActiveSelf = false;
    }
}
