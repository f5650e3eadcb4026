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
            yield return string.Create(CultureInfo.InvariantCulture,
                $"avoidance-{walkers}-us: {MedianMicroseconds(walkers):0.0} us");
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

    /// <summary>Walkers of radius 0.5, 0.3 to a square unit, each wandering around its home.</summary>
    sealed class Crowd
    {
        static readonly FInt Radius = FInt.Half, Speed = 2, StepSeconds = FInt.FromDouble(0.05);

        readonly LocalAvoidance avoidance = new(StepSeconds, 2, StepSeconds);
        readonly SpatialTree<Place> tree = new();
        readonly NearObject[] found;
        readonly Walker[] walkers;
        readonly Random random = new(1);

        public Crowd(int count)
        {
            found = new NearObject[count];
            walkers = new Walker[count];
            FInt side = FInt.FromDouble(Math.Sqrt(count / 0.3));
            foreach (ref Walker walker in walkers.AsSpan())
                walker.Position = walker.Goal = walker.Home = RandomPlace(side);
        }

        public void Step()
        {
            tree.Clear();
            for (int i = 0; i < walkers.Length; i++)
                tree.Add(new((uint)i, walkers[i].Position));
            tree.Build();
            for (int i = 0; i < walkers.Length; i++)
                Steer(i);
            foreach (ref Walker walker in walkers.AsSpan())
                Move(ref walker);
        }

        void Steer(int number)
        {
            ref Walker walker = ref walkers[number];
            avoidance.Begin(walker.Position, walker.Velocity, Radius);
            int count = tree.Find(walker.Position, FInt.Square(avoidance.NeighbourRange(Radius)), found);
            foreach (NearObject near in found.AsSpan(0, count))
            {
                if (near.Id != number)
                    avoidance.Avoid(walkers[near.Id].Position, walkers[near.Id].Velocity, Radius);
            }
            walker.NewVelocity = avoidance.Solve((walker.Goal - walker.Position).Normalized * Speed, Speed);
        }

        void Move(ref Walker walker)
        {
            walker.Velocity = walker.NewVelocity;
            walker.Position += walker.Velocity * StepSeconds;
            if ((walker.Goal - walker.Position).SqrLength < 1)
                walker.Goal = walker.Home + RandomPlace(6);
        }

        FVector RandomPlace(FInt side) => new(RandomCoordinate(side), RandomCoordinate(side));

        FInt RandomCoordinate(FInt side) => side * FInt.FromDouble(random.NextDouble() - 0.5);
    }

    struct Walker
    {
        public FVector Position, Velocity, NewVelocity, Goal, Home;
    }

    readonly record struct Place(uint Id, FVector Position) : ISpatialItem;
}
