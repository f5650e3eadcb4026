namespace Vorsk.Client;

/// <summary>
/// Templates, pictures and sounds that are loaded and let go together: a folder of their own, or a template of the game's
/// content. Its main asset has the name of the bundle. What was taken from it stays for as long as somebody uses it.
/// </summary>
public sealed class AssetBundle
{
    readonly Templates templates;
    readonly string name;
    readonly string? folder;

    /// <summary>Makes the files known; possible on any thread.</summary>
    /// <param name="folder">Null for a part of the game's content.</param>
    /// <exception cref="IOException">The folder can't be read.</exception>
    public AssetBundle(Templates templates, string name, string? folder)
    {
        (this.templates, this.name, this.folder) = (templates, name, folder);
        if (folder is null) return;
        templates.Add(folder);
        ContentFolder.Add(folder);
    }

    public static bool IsInContent(string name) => Scene.Current.Templates.Find(name) is not null;

    /// <summary>Reads the main asset ahead of its use, once all that it needs is loaded; possible on any thread.</summary>
    /// <returns>False if there is none or it has faults, which are in the log then.</returns>
    public bool Prepare()
    {
        try
        {
            (LoadMainAsset() as Template)?.Prepare();
            return templates.Find(name) is not null;
        }
        catch (TemplateException e)
        {
            Log.Error(e);
            return false;
        }
    }

    /// <summary>The main asset; null if it is of another type.</summary>
    public T? LoadAsset<T>() where T : class => LoadMainAsset() as T;

    public void Unload()
    {
        if (folder is null) return;
        templates.Remove(folder);
        ContentFolder.Remove(folder);
    }

    object? LoadMainAsset() => templates.AssetType(name) is null ? templates.Find(name) : templates.Load<Asset>(name);
}
