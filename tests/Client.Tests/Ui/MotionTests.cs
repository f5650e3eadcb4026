using System.Numerics;

namespace Vorsk.Client.Tests;

public sealed class MotionTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly SceneObject thing = new("Thing");

    public void Dispose() => game.Dispose();

    [Fact]
    public void InterfaceMovesAsTheCurveSaysAndEndsAtItsTarget()
    {
        var rect = thing.Add<RectTransform>();
        var curve = new Curve(new CurveKey(0, 0, 1, 1), new CurveKey(2, 2, 1, 1));
        new UIMoveFlow(rect, new(10, 0), new(20, 0), 0.4f, curve).Start(game.Host);
        game.Frames(2);
        Assert.Equal(20, rect.AnchoredPosition.X, 3);
        game.Frame();
        Assert.Equal(25, rect.AnchoredPosition.X, 3);
        game.Frame();
        Assert.Equal(new(20, 0), rect.AnchoredPosition);

        new UIScaleFlow(rect, Vector2.One, new(2), 0.2f).Start(game.Host);
        game.Frames(3);
        Assert.Equal(new Vector3(1.5f, 1.5f, 0), rect.LocalScale);
    }

    /// <summary>However it is set up, a move that can reach its target ends there, even if something got in its way.</summary>
    [Theory]
    [InlineData("by time", 3, 4, 25)]
    [InlineData("by speed", 3, 4, 25)]
    [InlineData("by speed along x", 3, 4, 15)]
    [InlineData("to time", 3, 4, 25)]
    [InlineData("to speed", 3, 4, 25)]
    [InlineData("thrown by", 3, 0, 15)]
    [InlineData("thrown to", 3, 4, 15)]
    [InlineData("thrown over", 3, 4, 15)]
    [InlineData("by no time", 3, 4, 0)]
    [InlineData("by no speed", 3, 4, 0)]
    [InlineData("thrown by", 0, 4, 0)]
    [InlineData("by speed", 0, 0, 0)]
    public void TravellersArriveInTheirTime(string how, float x, float y, int steps)
    {
        var way = new Vector3(x, y, 0);
        thing.Transform.Position = Vector3.One;
        Flow flow = how switch
        {
            "by time" => new LinearMoveByFlow(thing, way, 0.5f),
            "by speed" => new LinearMoveByFlow(thing, 10, way, default),
            "by speed along x" => new LinearMoveByFlow(thing, 10, way, Vector3.UnitX),
            "to time" => new LinearMoveToFlow(thing, Vector3.One + way, 0.5f),
            "to speed" => new LinearMoveToFlow(thing, 10, Vector3.One + way),
            "thrown by" => new ParabolaByFlow(thing, 10, 20, way, default, rotate: true),
            "thrown to" => new ParabolaToFlow(thing, 20, 10, Vector3.One + way, default, rotate: false),
            "thrown over" => new ParabolaToFlow(thing, Vector3.One + way, 2, 10, rotate: true),
            "by no time" => new LinearMoveByFlow(thing, way, 0),
            _ => new LinearMoveByFlow(thing, 0, way, default),
        };
        flow.Start(game.Host);
        int taken = 0;
        var highest = thing.Transform.Position;
        for (; thing.Transform.Position != Vector3.One + way && taken < 100; taken++)
        {
            game.Frame(0.02f);
            if (thing.Transform.Position.Y > highest.Y) highest = thing.Transform.Position;
        }
        Assert.InRange(taken, steps, steps + 2);
        if (how == "thrown over") Assert.Equal(7, highest.Y, 0.1f);
        if (how == "thrown by" && x > 0) Assert.InRange(highest.X, 2.3f, 2.7f);
        game.Frames(2);
        Assert.False(flow.IsFlowRunning);
    }

    [Fact]
    public void CurvesLeadAnObjectFromWhereItIs()
    {
        thing.Transform.Position = new(1, 2, 3);
        var along = new CurveData3D(Curve.Parse("0 0; 1 5"), null, Curve.Parse("0 1"));
        var flow = new CurveMoveFlow(thing, along, relativeStartPos: true, isLocal: false);
        flow.Start(game.Host);
        game.Frames(25);
        Assert.Equal(1 + 26 * 0.02f * 5, thing.Transform.Position.X, 0.001f);
        game.Frames(30);
        Assert.False(flow.IsFlowRunning);
        Assert.Equal(0, Vector3.Distance(new(6, 2, 4), thing.Transform.Position), 0.001f);
    }

    [Theory]
    [InlineData(true, 1, 0.5f)]
    [InlineData(false, 3, 0.5f)]
    public void DesignedMovesRunOneAfterTheOtherOrSideBySide(bool inTurn, float size, float place)
    {
        var way = new CurveData3D(Curve.Parse("0 0; 1 1"), null, null);
        var growth = new CurveData3D(Curve.Parse("0 1; 1 5"), Curve.Parse("0 1"), Curve.Parse("0 1"));
        List<FlowFactory?> parts =
        [
            thing.Add<MovementFlowFactory>(made => (made.TargetObj, made.MovementData) = (thing, way)), null,
            thing.Add<ScaleFlowFactory>(made => (made.TargetObj, made.CurveData3D) = (thing, growth)),
        ];
        FlowCollectionFactory all = inTurn ? thing.Add<SequentialFlowFactory>() : thing.Add<ParallelFlowFactory>();
        Assert.Null(all.CreateFlow());
        all.FactoryList = parts;
        all.CreateFlow()!.Start(game.Host);
        game.Frames(25);
        Assert.Equal((size, place), (thing.Transform.LocalScale.X, thing.Transform.Position.X), new Near(0.15f));
        game.Frames(90);
        Assert.Equal((5, 1), (thing.Transform.LocalScale.X, thing.Transform.Position.X), new Near(0.001f));
    }

    sealed class Near(float most) : IEqualityComparer<(float, float)>
    {
        public bool Equals((float, float) a, (float, float) b) =>
            MathF.Abs(a.Item1 - b.Item1) < most && MathF.Abs(a.Item2 - b.Item2) < most;
        public int GetHashCode((float, float) pair) => 0;
    }

    [Fact]
    public void PicturesAndGroupsFadeToTheirEnd()
    {
        var picture = game.Stage.Box("Picture", 0, 0, 100, 100);
        var group = picture.Add<CanvasGroup>();
        new UIColorFlow(picture, Color.White, Color.Black, 0.4f).Start(game.Host);
        new UIAlphaFlow(group, 1, 0, 0.4f).Start(game.Host);
        game.Frames(2);
        Assert.Equal((0.5f, 0.5f), (picture.Color.R, group.Alpha), new Near(0.01f));
        game.Frames(4);
        Assert.Equal((0, 0), (picture.Color.R, group.Alpha));
    }

    [Fact]
    public void APulseGivesTheSizeBackWhenItIsSwitchedOff()
    {
        var pulse = thing.Add<LoopScale>(made => (made.Curve, made.MaxScale, made.OriginScale) = (Curve.Linear, new(3), new(7)));
        game.Frames(5);
        Assert.Equal(2, thing.Transform.LocalScale.X, 0.001f);
        pulse.Enabled = false;
        game.Frame();
        Assert.Equal(new(7), thing.Transform.LocalScale);
    }

    [Fact]
    public void PointsAreOrderedAsInTheBattle()
    {
        Vector2[] points = [new(0, -1), new(1, -1), new(2, 0), new(1, 0), new(0, 1), new(-1, 0)];
        Vector2[] mixed = [points[3], points[5], points[0], points[4], points[2], points[1]];
        Array.Sort(mixed, new AntiClockwiseVector2Comparer(default));
        Assert.Equal(points, mixed);

        var exact = mixed.Reverse().Select(point => point.OnField())
            .Order(new KelGameLogic.AntiClockwiseFVectorComparer(default));
        Assert.Equal(points, exact.Select(point => new Vector2(point.XFloat, point.YFloat)));
    }
}
