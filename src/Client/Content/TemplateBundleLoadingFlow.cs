using System.Collections;

namespace Vorsk.Client;

/// <summary>Loads the template of a bundle.</summary>
/// <param name="unload">Lets go of the bundle as soon as the template was taken from it.</param>
/// <param name="backgroundDownloading">Reads small bundles on another thread too.</param>
public class TemplateBundleLoadingFlow(string bundleName, bool unload = false, bool backgroundDownloading = false) : Flow
{
    AssetBundleLoadFlow<Template>? loading;

    /// <summary>Null until it was loaded, and if that failed.</summary>
    public Template? Template { get; private set; }

    /// <summary>Lets go of the bundle.</summary>
    public void Unload()
    {
        loading?.Unload();
        loading = null;
    }

    protected override IEnumerator Main()
    {
        loading = AssetBundleManager.Instance.CreateLoadingFlow<Template>(bundleName, backgroundLoading: backgroundDownloading);
        if (loading is not null) yield return loading;
        Template = loading?.Output;
        if (Template is null) Log.Error($"can not load {bundleName}");
        else if (unload) Unload();
    }
}

/// <summary>Loads a hero as the home screens show it.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class HeroHubBundleLoadingFlow(uint heroId) : TemplateBundleLoadingFlow($"hub_hero_{heroId}_bundle");

/// <remarks>Spare: for code.</remarks>
public sealed class SpellBundleLoadingFlow(uint spellId) : TemplateBundleLoadingFlow($"{spellId}");
