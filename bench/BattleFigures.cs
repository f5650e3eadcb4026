using System.Diagnostics;

/// <summary>What the battle itself costs, with three heroes and thirty creeps that chase and strike each other.</summary>
static class BattleFigures
{
    const int CompilingSteps = 6000, FirstSteps = 200, Steps = 2000, Rewind = 50, StepsPerSecond = 20, Opening = 50;

    public static IEnumerable<string> Run()
    {
        yield return FormattableString.Invariant($"battle-first-steps-ms: {MeasureFirstSteps():0.0} ms");
        StartBrawl(CompilingSteps);
        var brawl = StartBrawl(FirstSteps);
        double[] times = new double[Steps], garbage = new double[Steps];
        for (int i = 0; i < Steps; i++)
        {
            long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            brawl.Step();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
            garbage[i] = GC.GetAllocatedBytesForCurrentThread() - bytes;
        }
        Array.Sort(times);
        Array.Sort(garbage);
        yield return FormattableString.Invariant($"battle-step-us: {times[Steps / 2]:0} us");
        yield return FormattableString.Invariant($"battle-step-99-us: {times[Steps * 99 / 100]:0} us");
        yield return FormattableString.Invariant($"battle-step-bytes: {garbage[Steps / 2]:0} bytes");
        yield return FormattableString.Invariant($"rewind-50-ms: {MeasureRewind(brawl):0.0} ms");
        yield return FormattableString.Invariant($"battles-per-core: {CountBattles():0} battles");
    }

    /// <summary>The longest pause as a battle begins. It has to be measured before the process has fought any other.</summary>
    static double MeasureFirstSteps()
    {
        var brawl = new Brawl(isRehearsed: true);
        double longest = 0;
        for (int i = 0; i < Opening; i++)
        {
            long start = Stopwatch.GetTimestamp();
            brawl.Step();
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return longest;
    }

    static Brawl StartBrawl(int steps)
    {
        var brawl = new Brawl();
        for (int i = 0; i < steps; i++) brawl.Step();
        return brawl;
    }

    static double MeasureRewind(Brawl brawl)
    {
        double[] times = new double[100];
        foreach (ref double time in times.AsSpan())
        {
            brawl.GiveLateCommand(Rewind);
            long start = Stopwatch.GetTimestamp();
            brawl.Step();
            time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[times.Length / 2];
    }

    /// <summary>Steps many battles in turn, so that each one finds its memory cold.</summary>
    static double CountBattles()
    {
        var battles = new Brawl[120];
        foreach (ref var battle in battles.AsSpan()) battle = StartBrawl(FirstSteps);
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < StepsPerSecond; i++)
            foreach (var battle in battles) battle.Step();
        return battles.Length / Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
