using KelGameLogic;

namespace Vorsk.Client;

/// <summary>A ring around a unit that shows for a moment how far an action reaches.</summary>
public sealed class ActionRangeIndicatorController
{
    SceneObject? ring;
    uint ownerId;
    double shownUntil;

    public void UpdateRangeIndicator(uint owner, float radius, float seconds)
    {
        if (radius <= 0 || MapSingleton.Instance is not { } map) return;
        if (!ring.Alive()) ring = map.Scene.Templates.Create("RangeRing", map.ModelContainer);
        (ownerId, shownUntil) = (owner, Time.Now + seconds);
        ring.Transform.LocalScale = new(radius * 2);
    }

    public void Follow(GameState state, float fraction)
    {
        if (!ring.Alive()) return;
        bool isShown = Time.Now < shownUntil && state.Find(ownerId) != null;
        ring.ActiveSelf = isShown;
        if (isShown) ring.Transform.LocalPosition = state.Find(ownerId)!.Position.OnGround(fraction);
    }

    public void Clear()
    {
        if (ring.Alive()) ring.ActiveSelf = false;
        shownUntil = 0;
    }
}
