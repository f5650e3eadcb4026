namespace Vorsk.ContentBuild;

/// <param name="Source">The content folder of the repository.</param>
/// <param name="Output">Where the running step writes.</param>
sealed record ContentFolders(string Source, string Output)
{
    readonly Lazy<string> packages = new(() => Packages.Fetch(Path.Combine(Source, "packages")));

    /// <summary>What earlier steps have made.</summary>
    public string Built => Path.GetDirectoryName(Output)!;

    /// <summary>A file of one of the packages that the content is made from; they are fetched on first use.</summary>
    public string Package(string file) => Path.Combine(packages.Value, "node_modules", file);
}
