using System.Numerics;

namespace Core;

/// <summary>Shows with a hand how a control of the battle is used: upright, some of them are gestures over the field.</summary>
[Needs(typeof(HandPointer))]
public sealed class BattleGesture : InterfaceComponent
{
    const float Seconds = 1.3f, Rest = 0.3f;

    static readonly Vector2 circle = new(0, 80);

    HandPointer hand = null!;
    (Transform? Control, BattleUIType Taught, Vector2 Screen) shown;

    /// <summary>Where a swipe over the field begins and ends. A tap goes to its end.</summary>
    public RectTransform From { get; set; } = null!;
    public RectTransform To { get; set; } = null!;

    /// <summary>One group of controls; none for no hand.</summary>
    [NotAuthored] public BattleUIType Taught { get; set; }

    /// <summary>Something else that is to be pressed first, such as a button by which the player says that he has read.</summary>
    [NotAuthored] public RectTransform? Asked { get; set; }

    protected override void Created() => hand = Get<HandPointer>()!;

    protected override void LateUpdate()
    {
        var group = Asked is not null || Taught == BattleUIType.None
            ? null : BattleInputManager.Instance.IfAlive()?.Groups.Find(Taught);
        var control = group is null ? Asked : FindIn(group);
        var wanted = ((Transform?)control, group is null ? BattleUIType.None : Taught, Interface.Screen);
        if (wanted == shown) return;
        shown = wanted;
        if (group is null && control is null) hand.StopPointer();
        else if (group is not null && Taught == BattleUIType.Joystick && control is not null)
            hand.StartDragCircle(control, circle, Seconds * 2, -1, 0, clockwise: true, smooth: false);
        else if (control is null && Taught == BattleUIType.DodgeSwipe) hand.StartSwipe(From, To, Seconds, -1, Rest);
        else hand.StartTap(control ?? To, Seconds, Rest);
    }

    /// <returns>Null for a group that has no button in this shape of the window.</returns>
    static RectTransform? FindIn(CanvasGroup group)
    {
        if (group.GetInChildren<BattleInputDPad>() is { } stick) return stick.Rect;
        var buttons = new List<BattleInputButton>();
        group.Object.GetAll(buttons);
        return buttons.Find(static button =>
            button.Type != ButtonType.MAIN_HERO && button.Get<HeroIcon>() is not { IsDown: true })?.Rect;
    }
}
