using System.Numerics;

namespace Vorsk.Client;

/// <summary>Shows for a moment where the player tapped to attack. It fills the screen of a HUD layout.</summary>
public sealed class BattleTouchFeedback : InterfaceComponent
{
    const float DisplayDuration = 0.3f;

    /// <summary>More than anybody taps while one is shown.</summary>
    const int MarkCount = 6;

    /// <summary>What is shown; its own clip runs once.</summary>
    public Template? Mark { get; set; }

    PoolerAsset Marks => field ??= new() { PoolObjectTemplate = Mark, PoolObjectCount = MarkCount };

    /// <param name="where">In pixels from the lower left corner of the screen.</param>
    public void CreateAttackTouchFeedback(Vector2 where)
    {
        if (!Running) return;
        Marks.Init(Transform);
        if (Marks.GetFromPool() is not RectTransform mark) return;
        mark.AnchoredPosition = Rect.FromScreen(where) - Rect.Rect.Center;
        mark.Object.ActiveSelf = true;
        mark.Object.Get<Animator>()?.Play("Tap");
        this.After(DisplayDuration, () => Marks.ReturnToPool(mark));
    }

    protected override void Activated() => BattleInputManager.Instance?.TouchFeedback = this;
}
