using System.Diagnostics;
using System.Reflection;

namespace Vorsk.Client;

/// <summary>Runs checks inside the game. Each answers with what is wrong, or with nothing.</summary>
public sealed class TestCaseRunner
{
    readonly List<Func<string>> cases = [];

    public void Add(Func<string> check) => cases.Add(check);

    /// <summary>Adds all public static checks of a class.</summary>
    public void Register(Type checks)
    {
        foreach (var check in checks.GetMethods(BindingFlags.Static | BindingFlags.Public))
            Add(check.CreateDelegate<Func<string>>());
    }

    /// <returns>How many have failed.</returns>
    public int Run(bool stopsAtFailure = false)
    {
        int failed = 0;
        for (int i = 0; i < cases.Count && !(stopsAtFailure && failed > 0); i++)
        {
            var watch = Stopwatch.StartNew();
            string error = Try(cases[i]);
            string told = $"({i + 1}/{cases.Count}) {cases[i].Method.Name}, Elapsed: {watch.ElapsedMilliseconds}ms -->";
            if (error.Length == 0) Log.Info($"{told}  PASSED!");
            else Log.Error($"{told} error: {error}");
            if (error.Length > 0) failed++;
        }
        Log.Info("End of running Test Cases");
        return failed;
    }

    static string Try(Func<string> check)
    {
        try { return check(); }
        catch (Exception e) { return e.Message; }
    }
}
