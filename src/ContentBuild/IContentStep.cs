namespace Vorsk.ContentBuild;

/// <summary>
/// Turns one kind of source into what the game loads. Files that the game reads as they are written need no step: it
/// finds them in the content folder itself.
/// </summary>
interface IContentStep
{
    /// <summary>The folder of the built content that belongs to this step; it holds what the last run has made.</summary>
    string Output { get; }

    /// <summary>Files and folders, in the content folder or elsewhere, whose change makes the step run again.</summary>
    IReadOnlyList<string> Sources { get; }

    /// <summary>The outputs of earlier steps that this one reads.</summary>
    IReadOnlyList<string> Reads => [];

    /// <summary>Builds everything; throws <see cref="ContentException"/> for a fault in a source.</summary>
    void Run(ContentFolders folders);
}
