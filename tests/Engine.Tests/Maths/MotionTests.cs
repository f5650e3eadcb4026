namespace Vorsk.Engine.Tests;

public class MotionTests
{
    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(1 / 5f)]
    public void DampingArrivesWithoutPassingTheTarget(float frame)
    {
        float at = 0, velocity = 0;
        for (float time = 0; time < 2; time += frame)
        {
            float next = Smooth.Damp(at, 10, ref velocity, 0.3f, frame);
            Assert.InRange(next, at, 10);
            at = next;
        }
        Assert.Equal(10, at, 2);
    }

    [Fact]
    public void NoiseIsSmoothAndUsesItsRange()
    {
        float least = 1, most = 0, before = Noise.At(-50, 3.3f);
        for (float x = -50; x < 50; x += 0.01f)
        {
            float value = Noise.At(x, 3.3f);
            Assert.True(MathF.Abs(value - before) < 0.03f);
            (least, most, before) = (MathF.Min(least, value), MathF.Max(most, value), value);
        }
        Assert.True(least is >= 0 and < 0.2f && most is > 0.8f and <= 1, $"{least} to {most}");
    }
}
