namespace Vorsk.Engine.Tests;

public sealed class PointerTests : IDisposable
{
    readonly InterfaceFixture stage = new();
    readonly List<string> heard = [];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AClickReachesTheFrontmostButtonEvenThroughItsLabel()
    {
        Button("Behind", 100, 100);
        var front = Button("Front", 150, 100);
        stage.Box("Icon", 0, 0, 200, 200, front.Object);

        stage.Touch((250, 150));
        stage.Touch((110, 150));
        Assert.Equal(["Front", "Behind"], heard);
    }

    [Fact]
    public void TheSecondHalfOfADoubleClickIsNotForWhatLayBelow()
    {
        Button("Below", 100, 100);
        var above = Button("Above", 100, 100);
        above.Clicked += () => above.Rect.Shift = new(500, 0);
        stage.Touch((150, 150));
        stage.Touch((150, 150));
        Assert.Equal(["Above"], heard);
        stage.Touch((150, 150));
        Assert.Equal(["Above", "Below"], heard);
    }

    /// <summary>It takes a slow machine long to show what the first click has brought.</summary>
    [Fact]
    public void AClickDuringALongFrameIsNotForWhatIsOnlySeenAfterIt()
    {
        Button("Below", 100, 100);
        var above = Button("Above", 100, 100);
        above.Clicked += () => above.Rect.Shift = new(500, 0);
        stage.Touch((150, 150));
        stage.Input.Press(0, new(75, 1029));
        stage.Frame(0.5f);
        stage.Input.Release(0, new(75, 1029));
        stage.Frame();
        Assert.Equal(["Above"], heard);
    }

    [Fact]
    public void APressWhileItIsSwitchedOffIsLost()
    {
        Button("Button", 100, 100);
        stage.Interface.Pointers.Enabled = false;
        stage.Touch((150, 150));
        stage.Interface.Pointers.Enabled = true;
        stage.Frame();
        Assert.Empty(heard);
    }

    [Fact]
    public void APressOverWhichAPageComesIsNoClick()
    {
        Button("Below", 100, 100);
        stage.Input.Press(0, new(75, 1029));
        stage.Frame();
        var page = stage.Box("Page", 0, 0, 1242, 2208).Object;
        stage.Input.Release(0, new(75, 1029));
        stage.Frame();
        Assert.Empty(heard);
        page.ActiveSelf = false;
        stage.Touch((150, 150));
        Assert.Equal(["Below"], heard);
    }

    [Fact]
    public void APressThatLeavesTheButtonOrMeetsOneThatIsOffIsNoClick()
    {
        var button = Button("Button", 100, 100);
        stage.Touch((150, 150), (900, 900));
        button.Interactable = false;
        stage.Touch((150, 150));
        button.Interactable = true;
        var group = button.Object.Add<CanvasGroup>();
        group.Interactable = false;
        stage.Touch((150, 150));
        Assert.Empty(heard);

        group.Interactable = true;
        stage.Touch((150, 150));
        Assert.Equal(["Button"], heard);
    }

    [Fact]
    public void AHandThatTremblesStillPressesWhatStandsInAList()
    {
        stage.Interface.Screen = new(1280, 720);
        var list = stage.Box("List", 0, 0, 800, 800).Object;
        list.Add<ScrollView>();
        var item = Button("Item", 100, 100, list).Rect;
        var place = item.ToScreen(item.Rect.Center);
        stage.Input.Press(0, place);
        stage.Frame();
        stage.Input.Release(0, place + new System.Numerics.Vector2(0, 12));
        stage.Frame();
        Assert.Equal(["Item"], heard);
    }

    [Fact]
    public void APressThatARuleIsAgainstDoesNothingButTellSo()
    {
        var button = Button("Button", 100, 100);
        var refused = new List<Control>();
        stage.Interface.Gate.Refused += refused.Add;
        Func<Control, bool> no = control => control != button;
        stage.Interface.Gate.Add(no);
        stage.Touch((150, 150));
        Assert.Empty(heard);
        Assert.Equal([button], refused);
        stage.Interface.Gate.Remove(no);
        stage.Touch((150, 150));
        Assert.Equal(["Button"], heard);
    }

    [Theory]
    [InlineData(10, 100, false, true)]
    [InlineData(100, 10, true, false)]
    public void OfTwoListsInsideEachOtherTheOneMovesThatGoesTheDragSWay(float left, float up,
        bool inside, bool around)
    {
        var outer = List("Outer", stage.Canvas.Object, across: false);
        var inner = List("Inner", outer.Object, across: true);
        var (column, row) = (outer.LocalPosition, inner.LocalPosition);
        stage.Touch((450, 450), (450 - left, 450 - up), (450 - left * 3, 450 - up * 3));
        Assert.Equal((inside, around), (inner.LocalPosition != row, outer.LocalPosition != column));

        RectTransform List(string name, SceneObject parent, bool across)
        {
            var view = stage.Box(name, 0, 0, 600, 600, parent).Object.Add<ScrollView>();
            (view.Horizontal, view.Vertical) = (across, !across);
            return view.Content = stage.Box(name + "Content", 0, 0, 2000, 2000, view.Object).Rect;
        }
    }

    [Fact]
    public void AnOverlayThatIsHiddenLetsThePointerThroughAtOnce()
    {
        var below = Button("Below", 100, 100).Object;
        var overlay = stage.Box("Overlay", 0, 0, 1242, 2208).Object;
        var hits = new List<Hit>();
        stage.Interface.HitAll(new(75, 1029), hits);
        Assert.Equal([overlay, below], hits.Select(h => h.Object));
        Assert.True(hits[0].Depth > hits[1].Depth);

        overlay.ActiveSelf = false;
        stage.Interface.HitAll(new(75, 1029), hits);
        Assert.Equal([below], hits.Select(h => h.Object));
    }

    [Fact]
    public void WhatAMaskHidesAndWhatAGroupLetsThroughIsNotHit()
    {
        var window = stage.Box("Window", 0, 0, 200, 200);
        window.Hits = false;
        window.Object.Add<Mask>();
        var inside = stage.Box("Inside", 0, 0, 600, 600, window.Object);

        Assert.True(stage.Interface.Pointers.IsOver(new(50, 1054)));
        Assert.False(stage.Interface.Pointers.IsOver(new(150, 954)));
        inside.Object.Add<CanvasGroup>().BlocksPointer = false;
        Assert.False(stage.Interface.Pointers.IsOver(new(50, 1054)));
    }

    [Fact]
    public void ACanvasWithAHigherOrderLiesInFront()
    {
        var raised = Button("Raised", 100, 100);
        Button("Later", 100, 100);
        var own = raised.Object.Add<Canvas>();
        (own.OverridesOrder, own.Order) = (true, 10);
        stage.Touch((150, 150));
        Assert.Equal(["Raised"], heard);
    }

    [Fact]
    public void ADragGoesToTheNearestObjectAboveThatWantsItAndEndsThePress()
    {
        var list = stage.Box("List", 0, 0, 800, 800);
        list.Object.Add<DragLog>().Heard = heard;
        Button("Item", 100, 100, list.Object);
        var target = stage.Box("Target", 900, 0, 200, 200);
        target.Object.Add<DragLog>().Heard = heard;

        stage.Touch((150, 150), (152, 150), (400, 150), (950, 100));
        Assert.Equal(["List may drag", "List begins", "List drags", "List drags", "Target gets it", "List ends"], heard);
    }

    [Fact]
    public void SwitchedOffItLetsGoOfEverything()
    {
        var area = stage.Box("Area", 0, 0, 800, 800);
        area.Object.Add<DragLog>().Heard = heard;
        stage.Input.Press(0, new(50, 1050));
        stage.Frame();
        stage.Input.Move(0, new(200, 1050));
        stage.Frame();
        stage.Interface.Pointers.Enabled = false;
        Assert.Equal("Area ends", heard[^1]);

        heard.Clear();
        stage.Input.Move(0, new(300, 1050));
        stage.Frame();
        Assert.Empty(heard);

        stage.Interface.Pointers.Exempt = area.Object;
        stage.Input.Release(0, new(300, 1050));
        stage.Frame();
        stage.Touch((100, 100), (400, 100));
        Assert.Equal("Area ends", heard[^1]);
    }

    [Fact]
    public void TheTouchStandsInTheListWhenItsPressIsTold()
    {
        var phase = TouchPhase.Canceled;
        stage.Box("Area", 0, 0, 800, 800).Object.Add<PressLog>().Pressed =
            e => phase = stage.Input.Touches.Single(touch => touch.Finger == e.Finger).Phase;
        stage.Touch((100, 100));
        Assert.Equal(TouchPhase.Began, phase);
    }

    sealed class PressLog : Component, IPointerDown
    {
        public Action<PointerEvent>? Pressed { get; set; }

        public void OnPointerDown(PointerEvent e) => Pressed?.Invoke(e);
    }

    Button Button(string name, float left, float top, SceneObject? parent = null)
    {
        var button = stage.Box(name, left, top, 200, 200, parent).Object.Add<Button>();
        button.Clicked += () => heard.Add(name);
        return button;
    }

    sealed class DragLog : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IDrop
    {
        public List<string> Heard { get; set; } = [];

        public void OnInitializePotentialDrag(PointerEvent e) => Heard.Add(Name + " may drag");
        public void OnBeginDrag(PointerEvent e) => Heard.Add(Name + " begins");
        public void OnDrag(PointerEvent e) => Heard.Add(Name + " drags");
        public void OnEndDrag(PointerEvent e) => Heard.Add(Name + " ends");
        public void OnDrop(PointerEvent e) => Heard.Add(Name + " gets it");
    }
}
