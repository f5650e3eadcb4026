using System.Collections;

namespace Vorsk.Client;

/// <summary>A hand that shows all its gestures.</summary>
public sealed class TestHandsPage : HandsPage
{
    const int Endless = -1;

    [Child] readonly RectTransform source = null!;
    [Child] readonly RectTransform end = null!;

    protected override void Enter(object? kept) => Run(Show());

    IEnumerator Show()
    {
        Pointer.StartSwipe(source, end, duration: 1.5f, Endless, pauseDuration: 1);
        yield return Wait.Seconds(2.5f);
        Pointer.StartPress(source, new(0, -300), duration: 2, Endless, pauseDuration: 1);
        yield return Wait.Seconds(6);
        Pointer.StartDragCircle(source, new(0, 150), duration: 3, Endless, pauseDuration: 0, clockwise: true, smooth: false);
        yield return Wait.Seconds(8);
        Pointer.StartDragCircle(source, new(0, 150), duration: 3, Endless, pauseDuration: 0, clockwise: false, smooth: false);
        yield return Wait.Seconds(6);
        Pointer.StopPointer();
    }
}

/// <summary>Opens that page, and tells after a while where the pointer is.</summary>
public sealed class HandsGuiTest : Diagnostic
{
    const float SecondsUntilTold = 20;

    /// <summary>Its key.</summary>
    public string Page { get; set; } = nameof(TestHandsPage);

    public void ShowPage()
    {
        CoreUI.Instance!.HideAllPagesByLayer(CoreUI.Layers.Tutorial);
        var page = CoreUI.ShowPage(Page);
        if (page is TestHandsPage) Run(ReceivedMouseEvent());
        else Log.Error($"Unexpected HandsPage subclass: {nameof(TestHandsPage)} != {page.GetType().Name}");
    }

    static IEnumerator ReceivedMouseEvent()
    {
        yield return Wait.Seconds(SecondsUntilTold);
        Log.Info(FormattableString.Invariant($"Received mouse event: {Interface.Current.Input.Pointer}"));
    }
}
