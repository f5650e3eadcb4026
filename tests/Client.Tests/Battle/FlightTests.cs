namespace Vorsk.Client.Tests;

public sealed class FlightTests
{
    [Theory]
    [InlineData(8, 1)]
    [InlineData(4, 1.5f)]
    [InlineData(2, 1.75f)]
    [InlineData(1.9f, 2)]
    [InlineData(17, 2)]
    public void AnArcIsAsHighAsItsDistanceWants(float distance, float multiplier)
    {
        var flight = new Flight
        {
            ReleaseHeight = 1,
            HeightCurve = Curve.Parse("0 0; 0.5 1; 1 0"),
            IdealDistance = 8,
            MinDistance = 2,
            MaxDistance = 16,
            MaxMultiplier = 2,
        };
        Assert.Equal(0.5f + multiplier, flight.HeightAt(progress: 0.5f, aim: 0, distance), 3);
    }
}
