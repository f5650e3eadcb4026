using System.Globalization;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows the points of a level at which creeps appear, and writes down where the mouse has moved them.</summary>
[Needs(typeof(SpawnPointHandler))]
public sealed class SpawnPointTest : Diagnostic
{
    /// <summary>Each with its name and place, as in "gate 0 6".</summary>
    public List<string> Points { get; set; } = [];

    SpawnPointHandler Handler => Get<SpawnPointHandler>()!;

    public void AddPoint() => Handler.CreateSpawnPoint();

    /// <summary>Takes the newest one back.</summary>
    public void RemovePoint() => Handler.SpawnEditors.LastOrDefault()?.Remove();
    public void RemoveAll() => Handler.Clear();

    public void Write() => Points = [.. Handler.Save().Select(static point => string.Create(
        CultureInfo.InvariantCulture, $"{point.Name} {point.Position.XFloat:0.##} {point.Position.YFloat:0.##}"))];

    protected override void Started() => Handler.Load(new() { SpawnPoints = [.. Points.Select(Read)] });

    static SpawnPoint Read(string written)
    {
        string[] parts = written.Split(' ');
        return new() { Name = parts[0], Position = FVector.FromFloat(Number(parts[1]), Number(parts[2])) };
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
