namespace Vorsk.ContentBuild.Masters;

/// <summary>All that is written about what there is to earn and to buy.</summary>
/// <param name="folder">Holds a file for each table.</param>
sealed class MasterSources(string folder)
{
    public Numbers Numbers { get; } = Sheet.ReadValues<Numbers>(FileOf(folder, "numbers"));

    /// <exception cref="ContentException"/>
    public IReadOnlyList<T> Read<T>(string name) => Sheet.Read<T>(FileOf(folder, name));

    /// <summary>For what comes from a file as a whole.</summary>
    public Place Start(string name) => new(FileOf(folder, name), 1);

    static string FileOf(string folder, string name) => Path.Combine(folder, name + ".csv");
}
