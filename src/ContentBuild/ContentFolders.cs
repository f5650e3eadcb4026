namespace Vorsk.ContentBuild;

/// <param name="Source">The content folder of the repository.</param>
/// <param name="Output">Where the running step writes.</param>
/// <param name="Packages">The folder of the packages, which are fetched on first use.</param>
sealed record ContentFolders(string Source, string Output, Lazy<string> Packages)
{
    /// <summary>What earlier steps have made.</summary>
    public string Built => Path.GetDirectoryName(Output)!;

    /// <summary>A file of one of the packages that the content is made from.</summary>
    public string Package(string file) => Path.Combine(Packages.Value, "node_modules", file);
}
