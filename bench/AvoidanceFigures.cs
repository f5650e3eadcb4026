using System.Diagnostics;
using System.Globalization;
using KelGameLogic;

/// <summary>How long a crowd takes for one step in which every walker looks for its neighbours and keeps clear of them.</summary>
static class AvoidanceFigures
{
    const int WarmUpSteps = 10000, Steps = 4000;

    public static IEnumerable<string> Run()
    {
        foreach (int walkers in (int[])[33, 200])
            yield return string.Create(CultureInfo.InvariantCulture, $"avoidance-{walkers}-us: {MedianMicroseconds(walkers):0.0} us");
    }

    static double MedianMicroseconds(int walkers)
    {
        Crowd crowd = new(walkers);
        List<double> times = [];
        for (int step = 0; step < WarmUpSteps + Steps; step++)
        {
            long start = Stopwatch.GetTimestamp();
            crowd.Step();
            if (step >= WarmUpSteps)
                times.Add(Stopwatch.GetElapsedTime(start).TotalMicroseconds);
        }
        times.Sort();
        return times[times.Count / 2];
    }

    /// <summary>Walkers of radius 0.5, 0.3 to a square unit, that cross a square to and fro.</summary>
    sealed class Crowd
    {
        static readonly FInt Radius = FInt.Half, Speed = 2, StepSeconds = FInt.FromDouble(0.05);

        readonly LocalAvoidance avoidance = new(StepSeconds, 2, StepSeconds);
        readonly SpatialTree<Place> tree = new();
        readonly NearObject[] found;
        readonly Walker[] walkers;
        readonly FInt halfSide;

        public Crowd(int count)
        {
            Random random = new(1);
            halfSide = FInt.FromDouble(Math.Sqrt(count / 0.3) / 2);
            found = new NearObject[count];
            walkers = new Walker[count];
            foreach (ref Walker walker in walkers.AsSpan())
            {
                walker.Position = RandomPlace(random);
                walker.Goal = -walker.Position;
            }
        }

        public void Step()
        {
            tree.Clear();
            for (int i = 0; i < walkers.Length; i++)
                tree.Add(new((uint)i, walkers[i].Position));
            tree.Build();
            foreach (ref Walker walker in walkers.AsSpan())
                Steer(ref walker);
            foreach (ref Walker walker in walkers.AsSpan())
                Move(ref walker);
        }

        void Steer(ref Walker walker)
        {
            avoidance.Begin(walker.Position, walker.Velocity, Radius);
            int count = tree.Find(walker.Position, FInt.Square(avoidance.NeighbourRange(Radius)), found);
            foreach (NearObject near in found.AsSpan(0, count))
            {
                ref Walker neighbour = ref walkers[near.Id];
                if (!System.Runtime.CompilerServices.Unsafe.AreSame(ref neighbour, ref walker))
                    avoidance.Avoid(neighbour.Position, neighbour.Velocity, Radius);
            }
            walker.NewVelocity = avoidance.Solve((walker.Goal - walker.Position).Normalized * Speed, Speed);
        }

        static void Move(ref Walker walker)
        {
            walker.Velocity = walker.NewVelocity;
            walker.Position += walker.Velocity * StepSeconds;
            if ((walker.Goal - walker.Position).SqrLength < 1)
                walker.Goal = -walker.Goal;
        }

        FVector RandomPlace(Random random) => new(RandomCoordinate(random), RandomCoordinate(random));

        FInt RandomCoordinate(Random random) => halfSide * FInt.FromDouble(random.NextDouble() * 2 - 1);
    }

    struct Walker
    {
        public FVector Position, Velocity, NewVelocity, Goal;
    }

    readonly record struct Place(uint Id, FVector Position) : ISpatialItem;
}
