using System.Numerics;

namespace Vorsk.Client.Tests;

public sealed class SceneryTests : IDisposable
{
    readonly ClientFixture client = new();

    public void Dispose() => client.Dispose();

    [Fact]
    public void WaterGathersAndSlackensWithinItsLimits()
    {
        var water = new SceneObject("Water").Add<FX_MovingWater_Pingpong>(w => (w.WaterAnimationRate, w.FlowMax) = (Vector2.UnitY, Vector2.UnitY));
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
}
