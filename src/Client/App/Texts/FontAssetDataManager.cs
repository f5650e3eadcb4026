using System.Collections;

namespace Vorsk.Client;

/// <summary>The looks that texts have in each language, and those that texts ask for by name.</summary>
public sealed class FontAssetDataManager
{
    public const string MaterialSettingsFileName = "fontasset_material_settings";

    readonly Dictionary<SystemLanguage, FontAssetData> fontAssetDataMap = [];

    /// <summary>Those of the font that was loaded last.</summary>
    readonly Dictionary<string, FontMaterial> matPresetMap = [];

    /// <summary>A font has arrived with its looks.</summary>
    public event Action<LanguageInfo, FontAssetData>? OnLoadFont;

    public static FontAssetDataManager Instance => SingleInstances.Get<FontAssetDataManager>();

    public FontAssetData? GetFontAssetData(LanguageInfo language) => fontAssetDataMap.GetValueOrDefault(language.SystemLanguage);
    public FontMaterial? GetMaterialPreset(string name) => matPresetMap.GetValueOrDefault(name);
    public void CleanupMaterials() => matPresetMap.Clear();

    public IEnumerator LoadFontAssetData(LanguageInfo language)
    {
        var font = AssetBundleManager.Instance.CreateLoadingFlow<FontAssetData>(language.FontAssetName);
        if (font is not null) yield return font;
        if (font?.Output is not { } data)
        {
            Log.Warning($"failed to load font asset: {language.SystemLanguage}.");
            yield break;
        }
        Log.Info($"loaded font asset: {data.Name}.");
        fontAssetDataMap[language.SystemLanguage] = data;

        var settings = AssetBundleManager.Instance.CreateLoadingFlow<FontAssetMaterialSettings>(MaterialSettingsFileName);
        if (settings is not null) yield return settings;
        if (settings?.Output is { } presets) MakePresets(data, presets);
        else Log.Warning($"failed to load material settings: {MaterialSettingsFileName}");

        Interface.Current.Fonts.Language = data.FontAsset.Language;
        LocalizationManager.Instance.UpdateLabels();
        OnLoadFont?.Invoke(language, data);
    }

    void MakePresets(FontAssetData font, FontAssetMaterialSettings settings)
    {
        Log.Info($"loaded material settings: {settings.Name}.");
        CleanupMaterials();
        Add("3d", font.FontAsset.Material with { });
        foreach (var look in settings.DefaultMaterialDataArray)
        {
            Add(look.Name, look.CreateMaterial(font));
            if (look.Create3DMat) Add($"{look.Name} 3d", look.CreateMaterial(font));
        }

        void Add(string name, FontMaterial material)
        {
            material.Name = $"{font.FontAsset.Name} {name}";
            if (!matPresetMap.TryAdd(name, material)) Log.Warning($"The looks '{name}' are there twice.");
        }
    }
}

/// <summary>The looks that texts can ask for by name.</summary>
public sealed class FontAssetMaterialSettings : Asset
{
    public List<FontAssetMaterialData> DefaultMaterialDataArray { get; set; } = [];
}
