using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Follows a unit of the battle with something that shows it, such as its model or its health bar.</summary>
public abstract class SceneObjectController : Component
{
    /// <param name="percent">The way to the next step, from 0 to 1.</param>
    public virtual void UpdateModelPerFrame(EntityState state, GameState snapshot, float percent) { }
    public virtual void Init() { }
    public virtual void OnControllerRemoved() { }
    public virtual void Pause() { }
    public virtual void Resume() { }
}
