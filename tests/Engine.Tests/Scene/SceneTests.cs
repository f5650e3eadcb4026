using System.Collections;
using System.Numerics;

namespace Vorsk.Engine.Tests;

public class SceneTests
{
    const float Frame = 0.02f;
    readonly Scene scene = new();
    readonly List<string> calls = [];

    private Recorder Record(string name, SceneObject? parent = null) =>
        new SceneObject(name, parent).Add<Recorder>(r => r.Calls = calls);

    [Fact]
    public void HooksRunInFrameOrder()
    {
        var a = Record("a");
        a.Run(Steps());
        scene.Frame(Frame);
        a.Object.Destroy();
        scene.Frame(Frame);

        Assert.Equal(
            ["a created", "a activated", "first step", "a started", "a physics", "a update", "second step", "a late",
             "a physics", "a update", "a late", "a deactivated", "a removed"],
            calls);

        IEnumerator Steps()
        {
            calls.Add("first step");
            yield return null;
            calls.Add("second step");
        }
    }

    [Fact]
    public void AnInactiveObjectWakesWhenItsAncestorsAreActive()
    {
        var parent = new SceneObject("parent") { ActiveSelf = false };
        Record("child", parent);
        scene.Frame(Frame);
        Assert.Empty(calls);

        parent.ActiveSelf = true;
        parent.ActiveSelf = false;
        parent.ActiveSelf = true;
        Assert.Equal(["child created", "child activated", "child deactivated", "child activated"], calls);
    }

    [Fact]
    public void ADestroyedObjectCountsUntilTheFrameEnds()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent);
        child.Destroy();
        Assert.True(child.Alive());
        Assert.Single(parent.Children);

        scene.Frame(Frame);
        Assert.False(child.Alive());
        Assert.Null(parent.Find("child"));
    }

    [Fact]
    public void AFaultInOneComponentLeavesTheOthersRunning()
    {
        var faults = new List<string>();
        using var listening = Log.Listen(e => { if (e.Exception is FaultyException) faults.Add(e.Message); });
        new SceneObject("bad").Add<Faulty>();
        Record("good");
        scene.Frame(Frame);

        Assert.Equal("Faulty of bad: no luck", Assert.Single(faults));
        Assert.Contains("good update", calls);
    }

    [Fact]
    public void FindsByPathNameAndComponent()
    {
        var canvas = new SceneObject("Canvas");
        var hidden = new SceneObject("Panel", canvas) { ActiveSelf = false };
        var title = new SceneObject("Title", hidden);
        title.Add<Recorder>();

        Assert.Same(title, canvas.Find("Panel/Title"));
        Assert.Null(canvas.Find("Title"));
        Assert.Null(scene.Find("Title"));
        Assert.Null(canvas.GetInChildren<Recorder>());
        Assert.NotNull(canvas.GetInChildren<Recorder>(inactive: true));

        hidden.ActiveSelf = true;
        Assert.Same(title, scene.Find("Panel/Title"));
        Assert.Same(canvas, title.GetInParents<Transform>()?.Object.Parent?.Parent);
    }

    [Fact]
    public void AMovedObjectKeepsItsPlaceInTheWorldWhenAsked()
    {
        var parent = new SceneObject("parent");
        parent.Transform.Position = new(10, 0, 0);
        parent.Transform.Euler = new(0, 90, 0);
        parent.Transform.LocalScale = new(2);
        var child = new SceneObject("child");
        child.Transform.Position = new(10, 0, -4);

        child.SetParent(parent, keepWorld: true);
        AssertNear(new(2, 0, 0), child.Transform.LocalPosition);
        AssertNear(new(10, 0, -4), child.Transform.Position);
        AssertNear(Vector3.UnitZ, child.Transform.Forward);

        int version = child.Transform.Version;
        parent.Transform.Position = default;
        Assert.NotEqual(version, child.Transform.Version);
        AssertNear(new(0, 0, -4), child.Transform.Position);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(30, 200, 350)]
    [InlineData(300, 45, 10)]
    [InlineData(90, 45, 0)]
    public void EulerAnglesSurviveTheRotation(float x, float y, float z) =>
        AssertNear(new(x, y, z), Angles.ToEuler(Angles.FromEuler(new(x, y, z))), 0.05f);

    static void AssertNear(Vector3 expected, Vector3 actual, float tolerance = 1e-4f) =>
        Assert.True(Vector3.Distance(expected, actual) < tolerance, $"expected {expected}, got {actual}");

    sealed class FaultyException() : Exception("no luck");

    sealed class Faulty : Component
    {
        protected override void Update() => throw new FaultyException();
    }
}
