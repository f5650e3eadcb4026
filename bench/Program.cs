using System.Diagnostics;
using System.Reflection;
using BenchmarkDotNet.Running;

// Every class named …Figures measures one part of the game in seconds; the full benchmarks take minutes and are exact.
// "--quick Battle" runs only the classes whose names begin so. "--missions" plays every mission on auto-play,
// and "--hands" the first ones as players of different skill would. Both take ids, "--first HERO" and "--above LEVELS".
if (args is ["--quick", .. var names])
{
    string beginning = names.FirstOrDefault("");
    var figures = Assembly.GetExecutingAssembly().GetTypes()
        .Where(type => type.Name.StartsWith(beginning) && type.Name.EndsWith("Figures")).OrderBy(type => type.Name);
    // Each part has a process of its own, as what one has loaded and compiled would flatter the next.
    foreach (var part in figures)
    {
        var start = new ProcessStartInfo("dotnet", [Assembly.GetExecutingAssembly().Location, "--part", part.Name]);
        // As ./play starts the game.
        start.Environment.TryAdd("GLIBC_TUNABLES", "glibc.malloc.hugetlb=1:glibc.malloc.arena_max=4");
        if (part == typeof(RoomFigures))
        {
            start.Environment.TryAdd("DOTNET_gcServer", "1");
            start.Environment.TryAdd("DOTNET_GCHeapCount", "4");
        }
        using var process = Process.Start(start)!;
        process.WaitForExit();
        if (process.ExitCode != 0) Console.Error.WriteLine($"{part.Name} ended with code {process.ExitCode}.");
    }
}
else if (args is ["--part", var name])
{
    foreach (string line in (IEnumerable<string>)Type.GetType(name)!.GetMethod("Run")!.Invoke(null, null)!)
        Console.WriteLine(line);
}
else if (args is ["--missions" or "--hands", .. var arguments])
{
    try
    {
        if (args[0] == "--missions") MissionRuns.Run(arguments);
        else HandRuns.Run(arguments);
    }
    catch (FormatException e)
    {
        Console.Error.WriteLine(e.Message);
        Environment.ExitCode = 1;
    }
}
else
{
    BenchmarkSwitcher.FromAssembly(Assembly.GetExecutingAssembly()).Run(args);
}
