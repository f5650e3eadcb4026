using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Draws on the ground where the action that is being aimed will land.</summary>
sealed class AimGuide
{
    public void Begin(GameState state, HeroState hero, ActionData action, float fraction) { }
    public void Show(ActionStateData? entry, Vector3 aim, UnitState? target = null) { }
    public void End() { }
    public void Clear() { }
}
