using System.Collections;

namespace Vorsk.Client;

/// <summary>The templates that a battle makes its objects from, loaded before it begins.</summary>
public sealed class BattleAssetManager
{
    /// <summary>The health bars over the fighters; they belong to the game itself, not to a bundle.</summary>
    static readonly string[] DefaultAssets = ["HeroBarSelf", "HeroBarMate", "FoeBar"];

    readonly Dictionary<string, Template> pool = [];

    public static BattleAssetManager Instance => SingleInstances.Get<BattleAssetManager>();

    public bool ContainsTemplate(string name) => pool.ContainsKey(name);
    public Template? GetTemplate(string name) => pool.GetValueOrDefault(name);

    public IEnumerator LoadDefaultAssetAsync()
    {
        foreach (string name in DefaultAssets)
        {
            var template = Scene.Current.Templates.Get(name);
            template.Prepare();
            Add(name, template);
        }
        yield break;
    }

    /// <summary>Loads the template of a bundle, which stays in use until <see cref="Clear"/>.</summary>
    public IEnumerator LoadTemplateAssetAsync(string name)
    {
        var flow = AssetBundleManager.Instance.CreateLoadingFlow<Template>(name);
        if (flow is not null) yield return flow;
        // Each name in the pool stands for one use of its bundle.
        if (!Add(name, flow?.Output)) flow?.Unload();
    }

    public void Clear()
    {
        foreach (string name in pool.Keys.Except(DefaultAssets)) AssetBundleManager.Instance.Unload(name);
        pool.Clear();
    }

    bool Add(string name, Template? template)
    {
        if (template is not null && pool.TryAdd(name, template)) return true;
        Log.Warning(template is null ? $"The template {name} is missing." : $"The template {name} is already added.");
        return false;
    }
}
