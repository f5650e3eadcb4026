using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Marks what waits for the end of the present action: a skill, or the hero who is to come in.</summary>
[Needs(typeof(CanvasGroup))]
public sealed class QueueFrame : InterfaceComponent
{
    const float FadeSeconds = 0.25f;

    /// <summary>Units of the interface by which the frame stands out on each side.</summary>
    public float Margin { get; set; } = 12;

    /// <summary>For square cards and icons, and for the ultimate.</summary>
    [Child] public SceneObject Square { get; set; } = null!;
    [Child] public SceneObject Round { get; set; } = null!;

    CanvasGroup Group => Get<CanvasGroup>()!;

    /// <summary>It has no place until something waits. The layout may come while the battle rests.</summary>
    protected override void Activated() => Group.Alpha = 0;

    internal void Follow(PlayerState player, HeroState hero, List<CardPlace> places)
    {
        var target = player.SwitchPending ? IconOf(player) : CardOf(hero.Machine.Buffered.ActionId, places);
        Group.Alpha = target == null ? Math.Max(0, Group.Alpha - Scene.Clock.UnscaledDelta / FadeSeconds) : 1;
        if (target != null) Rect.Surround(target, Margin);
    }

    RectTransform? IconOf(PlayerState player)
    {
        if (player.Running is not PlayerSwitchHeroState change || BattleInputManager.Instance is not { } hands) return null;
        Shape(isRound: false);
        int hero = player.Entity.HeroIds.IndexOf(change.Context.TargetId);
        return hands.Buttons.Find(button => button.Type == ButtonType.SWITCH_HERO && button.ButtonIndex == hero)?.Rect;
    }

    RectTransform? CardOf(uint action, List<CardPlace> places)
    {
        if (action == 0) return null;
        foreach (var place in places)
        {
            if (place.Type != ButtonType.SKILL || place.ShownAction != action) continue;
            Shape(isRound: place.Index == BattleInputManager.ULTI_BUTTON_INDEX);
            return place.Area;
        }
        return null;
    }

    void Shape(bool isRound) => (Round.ActiveSelf, Square.ActiveSelf) = (isRound, !isRound);
}
