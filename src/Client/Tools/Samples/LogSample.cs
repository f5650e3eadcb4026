namespace Vorsk.Client;

/// <summary>Gives the log console lines of all kinds, which nobody else hears of.</summary>
public sealed class LogSample : Component
{
    const int Lines = 60;

    protected override void Created()
    {
        var memory = SingleInstances.Get<LogMemory>();
        for (int i = 1; i <= Lines; i++)
            memory.Take(new(i % 9 == 0 ? LogLevel.Error : i % 5 == 0 ? LogLevel.Warning : LogLevel.Info,
                $"Line {i} of a game that tells what it does"));
    }
}
