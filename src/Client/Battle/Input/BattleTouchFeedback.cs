using System.Numerics;

namespace Vorsk.Client;

/// <summary>Shows for a moment where the player tapped to attack. It fills the screen of a HUD layout.</summary>
public sealed class BattleTouchFeedback : InterfaceComponent
{
    const float DisplayDuration = 0.3f;
    readonly Stack<SceneObject> free = [];

    /// <summary>What is shown; its own clip runs once.</summary>
    public Template? Mark { get; set; }

    /// <param name="where">In pixels from the lower left corner of the screen.</param>
    public void CreateAttackTouchFeedback(Vector2 where)
    {
        if (Mark == null || !Running) return;
        if (!free.TryPop(out var mark)) mark = Mark.Create(Object);
        ((RectTransform)mark.Transform).AnchoredPosition = Rect.FromScreen(where) - Rect.Rect.Center;
        mark.ActiveSelf = true;
        mark.Get<Animator>()?.Play("Tap");
        this.After(DisplayDuration, () =>
        {
            mark.ActiveSelf = false;
            free.Push(mark);
        });
    }

    protected override void Activated() => BattleInputManager.Instance?.TouchFeedback = this;
}
