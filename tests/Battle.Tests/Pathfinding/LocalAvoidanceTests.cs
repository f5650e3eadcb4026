/*
 * Checks LocalAvoidance, which picks a velocity near the wanted one that keeps a walker clear of
 * its neighbours. The calls have an order: Begin states the walker's own place, velocity and
 * radius, Avoid adds one neighbour, and Solve takes the wanted velocity and the top speed. The
 * tests go from a lone walker through overlapping ones to a crowd simulated step by step. xUnit
 * makes a new instance for each case, so cases share no solver.
 */
namespace KelGameLogic.Tests;

public sealed class LocalAvoidanceTests
{
    static readonly FInt StepSeconds = FInt.FromDouble(0.05);

    readonly LocalAvoidance avoidance = new(StepSeconds, 2, StepSeconds);

    [Theory]
    [InlineData(1, 2, 1)]
    [InlineData(3, 2, 2)]
    [InlineData(3, 0, 0)]
    [InlineData(0, 0, 0)]
    public void AloneAWalkerGoesAsItLikesUpToItsSpeed(int preferred, int maxSpeed, int speed)
    {
        avoidance.Begin(FVector.Zero, FVector.Zero, FInt.Half);
        Assert.Equal(new(speed, 0), avoidance.Solve(new(preferred, 0), maxSpeed));
    }

    [Fact]
    public void OnOneSpotNobodyIsPushedAway()
    {
        // Place and velocity are both equal, so there is no direction to push in, and the wanted
        // velocity comes back unchanged.
        avoidance.Begin(FVector.Zero, FVector.Right, FInt.Half);
        avoidance.Avoid(FVector.Zero, FVector.Right, FInt.Half);
        Assert.Equal(new(2, 0), avoidance.Solve(new(2, 0), 2));
    }

    [Fact]
    public void NearlyOnOneSpotNobodyIsFlungAway()
    {
        // The places coincide and the velocities differ by 30 raw units, under a hundredth.
        // Scaling up so small a difference must not carry the result past the top speed.
        avoidance.Begin(FVector.Zero, new(1 + FInt.FromRaw(30), 0), FInt.Half);
        avoidance.Avoid(FVector.Zero, FVector.Right, FInt.Half);
        Assert.True(avoidance.Solve(FVector.Right, 2).Length <= 2);
    }

    /// <summary>Whoever changes a rounding or the order of the lines parts the peers of a battle.</summary>
    [Theory]
    [InlineData("1.05,0", "2038,0")]
    [InlineData("1,0.1", "317,-982")]
    [InlineData("0.9,0 0,0.9", "-4095,-6005")]
    [InlineData("0.8,0 0,0.8 -0.8,0 0,-0.8", "785,0")]
    public void TheVelocityIsTheSameForEveryPeer(string neighbours, string rawVelocity)
    {
        avoidance.Begin(FVector.Zero, new(2, 0), FInt.Half);
        // Neighbours are added in the order of the text, and that order is part of what the
        // expected velocity depends on.
        foreach (string place in neighbours.Split(' '))
        {
            string[] parts = place.Split(',');
            avoidance.Avoid(new(FInt.Parse(parts[0]), FInt.Parse(parts[1])), new(-2, 0), FInt.Half);
        }
        FVector velocity = avoidance.Solve(new(2, 0), 2);
        // An FInt prints its raw value, so the texts hold raw numbers: 2038 is about one half.
        Assert.Equal(rawVelocity, $"{velocity.x},{velocity.y}");
    }

    /// <summary>Walkers on a ring that all want to get across.</summary>
    [Fact]
    public void WalkersPassWithoutRunningIntoEachOther()
    {
        const int Count = 8;
        // Multiplying before dividing keeps the rounding error of the angle from growing with i.
        FVector[] places = [.. Enumerable.Range(0, Count).Select(i => FVector.FromAngle(FInt.TwoPi * i / Count) * 6)];
        FVector[] goals = [.. places.Select(place => -place)], velocities = new FVector[Count], next = new FVector[Count];
        FInt closest = FInt.MaxValue;
        for (int step = 0; step < 400; step++)
        {
            // All velocities are found before anybody moves. Moving within this loop would let
            // later walkers see places of the next step, and the result would depend on their
            // numbering.
            for (int i = 0; i < Count; i++)
                next[i] = Steer(i);
            for (int i = 0; i < Count; i++)
                places[i] += (velocities[i] = next[i]) * StepSeconds;
            for (int i = 0; i < Count; i++)
                closest = FInt.Min(closest, places.Where((_, j) => j != i).Min(place => FVector.Distance(place, places[i])));
        }
        // Two radii add up to 1, so an overlap of up to a tenth is tolerated.
        Assert.InRange(closest.ToDouble(), 0.9, 6);
        // Crossing takes 12 units at speed 2, or 120 steps of 0.05 seconds. The 400 steps leave
        // time for detours.
        Assert.All(places.Zip(goals), pair => Assert.True(FVector.Distance(pair.First, pair.Second) < 1));

        FVector Steer(int self)
        {
            avoidance.Begin(places[self], velocities[self], FInt.Half);
            // The nearest neighbours go first. Equal distances keep the order of their numbers,
            // since OrderBy is stable, so the run can be repeated exactly.
            foreach (int other in Enumerable.Range(0, Count).Where(i => i != self)
                .OrderBy(i => FVector.SqrDistance(places[i], places[self])))
                avoidance.Avoid(places[other], velocities[other], FInt.Half);
            return avoidance.Solve((goals[self] - places[self]).Normalized * 2, 2);
        }
    }
}
