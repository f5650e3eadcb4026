using System.Numerics;

namespace Vorsk.Engine.Tests;

public class CameraTests
{
    readonly Camera camera;

    public CameraTests()
    {
        _ = new Scene();
        camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new(0, 10, -10);
        camera.Transform.Euler = new(45, 0, 0);
    }

    [Fact]
    public void WhatLiesRightAndAheadIsDrawnRightAndAbove()
    {
        Assert.Equal(640, camera.ToScreen(Vector3.Zero).X, 0.01);
        Assert.Equal(360, camera.ToScreen(Vector3.Zero).Y, 0.01);
        Assert.Equal(MathF.Sqrt(200), camera.ToScreen(Vector3.Zero).Z, 0.01);
        Assert.True(camera.ToScreen(Vector3.UnitX).X > 650);
        Assert.True(camera.ToScreen(Vector3.UnitZ).Y > 370);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FindsThePointOfTheGroundUnderAPointOfTheScreen(bool orthographic)
    {
        camera.Orthographic = orthographic;
        var ground = new Vector3(2, 0, -1.5f);
        var screen = camera.ToScreen(ground);
        var found = camera.ToLevel(new(screen.X, screen.Y))!.Value;
        Assert.True(Vector3.Distance(ground, found) < 0.01f);
    }

    [Fact]
    public void NoGroundLiesUnderTheSky()
    {
        camera.Transform.Euler = new(-10, 0, 0);
        Assert.Null(camera.ToLevel(new(640, 700)));
    }
}
