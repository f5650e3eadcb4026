using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Runs the checks of what keeps units from each other and from walls.</summary>
public sealed class AvoidanceTest : Diagnostic
{
    public int Failed { get; private set; }

    public void RunChecks()
    {
        var runner = new TestCaseRunner();
        UnitTestLoader.Register(runner);
        Failed = runner.Run();
    }
}

public static class UnitTestLoader
{
    public static void Register(TestCaseRunner runner) => runner.Register(typeof(AvoidanceChecks));
}

/// <summary>Walls run up the middle, from 0 0 to 0 4; what they block lies at their left.</summary>
public static class AvoidanceChecks
{
    static readonly FVector low = new(0, 0), high = new(0, 4);

    public static string LeftAndRightOfALine() => Compare(CollisionGeometry.LeftOf(low, high, new(-1, 1)), 4)
        + Compare(CollisionGeometry.LeftOf(low, high, new(1, 1)), -4)
        + Compare(CollisionGeometry.LeftOf(low, high, new(0, 9)), 0);

    public static string DistanceToASegment() => Compare(CollisionGeometry.DistanceSquaredToSegment(low, high, new(3, 2)), 9)
        + Compare(CollisionGeometry.DistanceSquaredToSegment(low, high, new(3, 8)), 25);

    public static string WayOutOfAWall()
    {
        CollisionGeometry.CircleSegmentPenetration(new(FInt.Half, 2), 1, low, high, out var free);
        CollisionGeometry.CircleSegmentPenetration(new(-FInt.Half, 2), 1, low, high, out var blocked);
        return Compare(free, FInt.Half) + Compare(blocked, 1 + FInt.Half);
    }

    public static string NoWayThroughAWall() =>
        CollisionGeometry.SweepCircleAgainstSegment(new(3, 2), new(-3, 2), FInt.Half, low, high, out _)
            && !CollisionGeometry.SweepCircleAgainstSegment(new(3, 6), new(-3, 6), FInt.Half, low, high, out _)
            ? "" : "A wall stops the wrong ones.";

    static string Compare(FInt found, FInt expected) => found == expected ? "" : $"{found.ToFloat()} != {expected.ToFloat()}. ";
}
