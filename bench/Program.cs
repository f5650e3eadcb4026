using System.Reflection;
using BenchmarkDotNet.Running;

// Every class named …Figures measures one part of the game in seconds; the full benchmarks take minutes and are exact.
// "--quick Battle" runs only the classes whose names begin so. "--missions" plays every mission on auto-play.
if (args is ["--quick", .. var names])
{
    string beginning = names.FirstOrDefault("");
    foreach (var figures in Assembly.GetExecutingAssembly().GetTypes()
        .Where(type => type.Name.StartsWith(beginning) && type.Name.EndsWith("Figures")).OrderBy(type => type.Name))
        foreach (string line in (IEnumerable<string>)figures.GetMethod("Run")!.Invoke(null, null)!)
            Console.WriteLine(line);
}
else if (args is ["--missions", .. var arguments])
{
    MissionRuns.Run(arguments);
}
else
{
    BenchmarkSwitcher.FromAssembly(Assembly.GetExecutingAssembly()).Run(args);
}
