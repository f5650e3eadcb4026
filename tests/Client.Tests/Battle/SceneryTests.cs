using System.Numerics;

namespace Vorsk.Client.Tests;

public sealed class SceneryTests : IDisposable
{
    readonly ClientFixture client = new();

    public void Dispose() => client.Dispose();

    [Fact]
    public void WaterGathersAndSlackensWithinItsLimits()
    {
        var water = new SceneObject("Water")
            .Add<FX_MovingWater_Pingpong>(w => (w.WaterAnimationRate, w.FlowMax) = (Vector2.UnitY, Vector2.UnitY));
        var floor = water.Get<Floor>()!;
        for (int i = 0; i < 5; i++) client.Frame(0.1f);
        Assert.Equal(0.825f, floor.Flow.Y, 0.001f);
        float least = 1;
        for (int i = 0; i < 300; i++)
        {
            client.Frame(0.1f);
            Assert.InRange(floor.Flow.Y, 0, 1);
            least = MathF.Min(least, floor.Flow.Y);
        }
        Assert.InRange(least, 0, 0.2f);
    }

    [Fact]
    public void AWaterfallCanBeStopped()
    {
        var falls = client.Scene.Templates.Create("Waterfall").Get<FX_Environment_Waterfall_Scrolling>()!;
        client.Frame();
        float before = falls.Side!.Offset.Y;
        client.Frame();
        Assert.Equal(-0.09f, falls.Side.Offset.Y - before, 0.001f);
        falls.DoActivateTrigger();
        before = falls.Side.Offset.Y;
        client.Frame();
        Assert.Equal(before, falls.Side.Offset.Y);
    }

    /// <summary>As in a game that stays open.</summary>
    [Fact]
    public void AWaterfallFlowsAsEvenlyAfterDays()
    {
        var clock = client.Scene.Clock;
        (clock.Scale, clock.FixedStep) = (4_000_000, 1_000_000);
        client.Frame();
        clock.Scale = 1;
        var falls = client.Scene.Templates.Create("Waterfall").Get<FX_Environment_Waterfall_Scrolling>()!;
        client.Frame(0.01f);
        float before = falls.Side!.Offset.Y;
        client.Frame(0.01f);
        Assert.Equal(0.009f, (before - falls.Side.Offset.Y + 1) % 1, 0.001f);
    }

    [Fact]
    public void OnlyItsCameraSeesTheFog()
    {
        var camera = new SceneObject("Camera")
            .Add<FX_ChangeFog>(fog => (fog.Fog, fog.FogEndDistance) = (true, 20)).Get<Camera>()!;
        client.Frame();
        var around = Surroundings.Of(client.Scene);
        var seen = (around.Fog, around.FogEnd);
        camera.Drawing += () => seen = (around.Fog, around.FogEnd);
        for (int i = 0; i < 2; i++)
        {
            camera.BeginDrawing();
            camera.EndDrawing();
            Assert.Equal(((true, 20), (false, 300)), (seen, (around.Fog, around.FogEnd)));
        }
    }

    [Fact]
    public void ATrailGrowsDenserWithSpeed()
    {
        Template? trail = client.Scene.Templates.Get("QuarterLeaves");
        var runner = new SceneObject("Runner").Add<FX_Char_VelocitySpawner>(r => (r.SpawnedTemplate, r.MaxVelocity) = (trail, 4));
        client.Frames(2);
        var leaves = runner.GetInChildren<Particles>()!;
        Assert.Equal(0, leaves.RateScale);
        runner.Transform.Position += new Vector3(0.2f, 0, 0);
        client.Frame();
        Assert.Equal(0.5f, leaves.RateScale, 0.001f);
    }

    [Fact]
    public void WhoeverCoversTheHeroDissolves()
    {
        var hero = new SceneObject("Hero").Transform;
        hero.Position = new(0, 0, 10);
        Figure[] figures = [Stand(0, 5), Stand(0, 15), Stand(4, 5)];
        new SceneObject("Camera").Add<FX_Dissolve_PlayerInput>(clear => (clear.Hero, clear.Figures) = (hero, [.. figures]));
        client.Frame();
        Assert.Equal([0.7f, 0, 0], figures.Select(static figure => figure.Dissolve));

        static Figure Stand(float x, float z)
        {
            var figure = new SceneObject("Figure").Add<Figure>();
            figure.Transform.Position = new(x, 0, z);
            return figure;
        }
    }

    [Fact]
    public void WhatCirclesKeepsItsDistance()
    {
        var pivot = new SceneObject("Pivot").Transform;
        pivot.Position = new(3, 0, 1);
        var moon = new SceneObject("Moon").Add<FX_Anim_OffsetObjectWithParent>(
            m => (m.Pivot, m.PositionOffset, m.RotSpeedBefore) = (pivot, new(2, 0, 0), new(0, 90, 0)));
        client.Frame();
        var before = moon.Transform.Position;
        client.Frames(10);
        Assert.Equal(2, Vector3.Distance(pivot.Position, moon.Transform.Position), 0.001f);
        Assert.Equal(MathF.Sqrt(8), Vector3.Distance(before, moon.Transform.Position), 0.001f);
    }
}
