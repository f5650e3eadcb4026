namespace Vorsk.Engine;

/// <summary>A scene file that was loaded, with the objects that it brought.</summary>
public sealed record LoadedScene(string Name, IReadOnlyList<SceneObject> Roots);

public sealed partial class Scene
{
    SceneLoad? loading;

    /// <summary>The templates that scenes come from; those of the game's content unless set.</summary>
    public Templates Templates { get => field ??= Templates.Content; set; }

    /// <summary>The scene file whose objects are there; null before the first one was loaded.</summary>
    public LoadedScene? Loaded { get; private set; }

    /// <summary>Objects of a scene file were made; they run from the coming frame on.</summary>
    public event Action<LoadedScene>? SceneLoaded;
    public event Action<LoadedScene>? SceneUnloaded;

    /// <summary>
    /// Replaces all objects, except those that survive loads, by those of the template of this name. That happens at the start of
    /// the next frame, or in the background as soon as the template is read.
    /// </summary>
    /// <exception cref="TemplateException">There is no such template, or it has faults and is not read in the
    /// background.</exception>
    public SceneLoad Load(string name, bool inBackground = false)
    {
        var template = Templates.Get(name);
        if (!inBackground) template.Prepare();
        loading?.GiveUp();
        return loading = new(template, inBackground ? Task.Run(template.Prepare) : Task.CompletedTask);
    }

    void ChangeScenes()
    {
        if (loading is not { IsRead: true } load) return;
        loading = null;
        if (!load.HasFaults)
        {
            Unload();
            Loaded = new(load.Name[(load.Name.LastIndexOf('/') + 1)..], load.Template.CreateRoots(this));
            SceneLoaded?.Invoke(Loaded);
        }
        load.GiveUp();
    }

    void Unload()
    {
        for (int i = RootList.Count - 1; i >= 0; i = Math.Min(i, RootList.Count) - 1)
            if (!RootList[i].SurvivesLoads) RootList[i].DestroyNow();
        if (Loaded is not { } old) return;
        Loaded = null;
        SceneUnloaded?.Invoke(old);
    }
}
