namespace KelGameLogic;

/// <summary>The velocities that keep clear of one neighbour: those left of a line, the line included.</summary>
readonly record struct AvoidanceLine(FVector Direction, FVector Point)
{
    /// <summary>How far a velocity is on the wrong side; 0 or less on the right one.</summary>
    public FInt Violation(FVector velocity) => FVector.Cross(Direction, Point - velocity);
}

/// <summary>
/// Finds for a walker the velocity next to the one it prefers that runs into no neighbour for a while. Each of two
/// walkers gives way by half. Ask for one walker after the other: <see cref="Begin"/>, <see cref="Avoid"/> for every
/// neighbour, nearest first, <see cref="Solve"/>. Velocities are in units per second.
/// </summary>
/// <param name="timeStep">The seconds of a step.</param>
/// <param name="neighbourReach">How far from its rim a walker looks for neighbours.</param>
/// <param name="timeHorizon">How many seconds walkers look ahead.</param>
public sealed class LocalAvoidance(FInt timeStep, FInt neighbourReach, FInt timeHorizon)
{
    readonly FInt stepsPerSecond = 1 / timeStep;
    readonly FInt horizonsPerSecond = 1 / timeHorizon;
    readonly StepList<AvoidanceLine> lines = new();
    readonly StepList<AvoidanceLine> projected = new();
    FVector position, velocity;
    FInt radius;

    public FInt TimeStep { get; } = timeStep;

    /// <summary>How far from its centre a walker of some radius looks for neighbours.</summary>
    public FInt NeighbourRange(FInt radius) => neighbourReach + radius;

    public void Begin(FVector position, FVector velocity, FInt radius)
    {
        this.position = position;
        this.velocity = velocity;
        this.radius = radius;
        lines.Clear();
    }

    public void Avoid(FVector position, FVector velocity, FInt radius)
    {
        FVector way = position - this.position, approach = this.velocity - velocity;
        FInt reach = this.radius + radius;
        (FVector direction, FVector change) = way.SqrLength > reach * reach
            ? AvoidFromAfar(way, approach, reach)
            : TouchCircle(approach - stepsPerSecond * way, reach * stepsPerSecond);
        lines.Add(new(direction, this.velocity + FInt.Half * change));
    }

    public FVector Solve(FVector preferred, FInt maxSpeed)
    {
        FVector result = FVector.Zero;
        int failed = SolveLines(lines.Span, maxSpeed, preferred, false, ref result);
        if (failed < lines.Count)
            SolveLeastPenetration(failed, maxSpeed, ref result);
        return result;
    }

    /// <summary>The velocities that lead to a collision form a cone with a round tip.</summary>
    (FVector Direction, FVector Change) AvoidFromAfar(FVector way, FVector approach, FInt reach)
    {
        FVector fromTip = approach - horizonsPerSecond * way;
        FInt sqrReach = reach * reach, ahead = fromTip * way;
        if (ahead < 0 && ahead * ahead > sqrReach * fromTip.SqrLength)
            return TouchCircle(fromTip, reach * horizonsPerSecond);

        FInt sqrDistance = way.SqrLength, leg = FInt.Sqrt(sqrDistance - sqrReach);
        FVector direction = FVector.Cross(way, fromTip) > 0
            ? new FVector(way.x * leg - way.y * reach, way.x * reach + way.y * leg) / sqrDistance
            : -new FVector(way.x * leg + way.y * reach, way.y * leg - way.x * reach) / sqrDistance;
        return (direction, approach * direction * direction - approach);
    }

    static (FVector Direction, FVector Change) TouchCircle(FVector fromCentre, FInt radius)
    {
        FVector outwards = fromCentre.Normalize(out FInt length);
        return (FVector.PerpendicularClockwise(outwards), (radius - length) * outwards);
    }

    /// <summary>
    /// The velocity next to the best one that all lines allow; else the number of the first line that can't be met.
    /// </summary>
    /// <param name="directionOnly">The best velocity is a direction: go as far along it as possible.</param>
    static int SolveLines(ReadOnlySpan<AvoidanceLine> lines, FInt maxSpeed, FVector best, bool directionOnly, ref FVector result)
    {
        if (directionOnly)
            result = best * maxSpeed;
        else
            result = best.SqrLength > maxSpeed * maxSpeed ? best.Normalized * maxSpeed : best;
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i].Violation(result) > 0 && !SolveOnLine(lines, i, maxSpeed, best, directionOnly, ref result))
                return i;
        }
        return lines.Length;
    }

    /// <summary>The best velocity on one line within the lines before it.</summary>
    static bool SolveOnLine(
        ReadOnlySpan<AvoidanceLine> lines, int index, FInt maxSpeed, FVector best, bool directionOnly, ref FVector result)
    {
        AvoidanceLine line = lines[index];
        FInt middle = line.Point * line.Direction;
        FInt discriminant = middle * middle + maxSpeed * maxSpeed - line.Point.SqrLength;
        if (discriminant < 0)
            return false;
        FInt half = FInt.Sqrt(discriminant), left = -middle - half, right = -middle + half;
        foreach (ref readonly AvoidanceLine earlier in lines[..index])
        {
            FInt turn = FVector.Cross(line.Direction, earlier.Direction);
            FInt offset = FVector.Cross(earlier.Direction, line.Point - earlier.Point);
            if (FInt.Abs(turn) <= FInt.Epsilon)
            {
                if (offset < 0)
                    return false;
                continue;
            }
            FInt crossing = offset / turn;
            if (turn >= 0)
                right = FInt.Min(right, crossing);
            else
                left = FInt.Max(left, crossing);
            if (left > right)
                return false;
        }
        FInt along = directionOnly
            ? best * line.Direction > 0 ? right : left
            : FInt.Clamp(line.Direction * (best - line.Point), left, right);
        result = line.Point + along * line.Direction;
        return true;
    }

    /// <summary>When no velocity suits all lines: the one that breaks the worst of them least.</summary>
    void SolveLeastPenetration(int firstFailed, FInt maxSpeed, ref FVector result)
    {
        ReadOnlySpan<AvoidanceLine> lines = this.lines.Span;
        FInt distance = FInt.Zero;
        for (int i = firstFailed; i < lines.Length; i++)
        {
            if (lines[i].Violation(result) <= distance)
                continue;
            Project(lines[..i], lines[i]);
            FVector before = result, inwards = new(-lines[i].Direction.y, lines[i].Direction.x);
            if (SolveLines(projected.Span, maxSpeed, inwards, true, ref result) < projected.Count)
                result = before;
            distance = lines[i].Violation(result);
        }
    }

    /// <summary>The lines on which the earlier ones are broken as far as this one.</summary>
    void Project(ReadOnlySpan<AvoidanceLine> earlierLines, AvoidanceLine line)
    {
        projected.Clear();
        foreach (ref readonly AvoidanceLine earlier in earlierLines)
        {
            FInt turn = FVector.Cross(line.Direction, earlier.Direction);
            FVector point;
            if (FInt.Abs(turn) > FInt.Epsilon)
                point = line.Point + FVector.Cross(earlier.Direction, line.Point - earlier.Point) / turn * line.Direction;
            else if (line.Direction * earlier.Direction > 0)
                continue;
            else
                point = FInt.Half * (line.Point + earlier.Point);
            projected.Add(new((earlier.Direction - line.Direction).Normalized, point));
        }
    }
}
