namespace Vorsk.Client.Tests;

public sealed class RoundTripTests
{
    [Theory]
    [InlineData("", 0)]
    [InlineData("40 41 42 43 540", 42)]
    [InlineData("40 41 42 43 44 200 201 202", 200)]
    [InlineData("40 41 42 1000 750 500 250 44", 44)]
    public void OneLateAnswerIsNoSlowLine(string milliseconds, int usual)
    {
        var trips = new RoundTrips();
        foreach (string trip in milliseconds.Split(' ', StringSplitOptions.RemoveEmptyEntries)) trips.Add(int.Parse(trip));
        Assert.Equal(usual, trips.Usual);
    }
}
