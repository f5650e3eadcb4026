using KelGameLogic;

namespace Vorsk.Client;

/// <summary>A ring around a unit that shows for a moment how far an action reaches.</summary>
public sealed class ActionRangeIndicatorController
{
    readonly UnitSign ring = new(static field => field.Scene.Templates.Create("RangeRing", field));
    uint ownerId;
    float reach;
    double shownUntil;

    public void UpdateRangeIndicator(uint owner, float radius, float seconds)
    {
        if (radius > 0) (ownerId, reach, shownUntil) = (owner, radius, Time.Now + seconds);
    }

    public void Follow(GameState state, float fraction)
    {
        if (Time.Now < shownUntil && state.Find(ownerId) is { } owner) ring.Show(owner, fraction, reach);
        else ring.Hide();
    }

    public void Clear()
    {
        ring.Hide();
        shownUntil = 0;
    }
}
