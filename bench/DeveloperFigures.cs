using Vorsk.Client;

/// <summary>The battle of <see cref="MissionFigures"/> with the developers' menu, which is closed.</summary>
static class DeveloperFigures
{
    public static IEnumerable<string> Run() =>
        MissionFigures.Measure("battle-frame-developer", static host => DeveloperMode.Begin(host.Scene, hasPages: false));
}
