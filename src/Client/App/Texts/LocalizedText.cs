namespace Vorsk.Client;

public enum LocalizedTextOption { None, ToUpper, ToLower }

/// <summary>
/// Keeps a label in the player's language: its text, and the looks that texts of that language have. Labels whose text needs
/// neither values nor such looks do without it and name their key themselves.
/// </summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class LocalizedText : Component
{
    static readonly object?[] Nothing = [];
    Label? ui;
    object?[] parametersToPass = Nothing;
    bool fontDirty = true, textDirty = true;

    /// <summary>Takes the places of {0}, {1} and so on in the text.</summary>
    public List<string> Parameters { get; set; } = [];

    /// <summary>Begins with "#". Without a key the label keeps the text it has.</summary>
    public string Key { get; set; } = "";
    public LocalizedTextOption ConvertOption { get; set; }

    /// <summary>The looks of the text; those of its language if not set.</summary>
    public string MaterialPresetName { get; set; } = "";

    /// <summary>Written here, a text stays until the next one of the key.</summary>
    public string Text
    {
        get => ui?.Text ?? "";
        set
        {
            if (ui is not null) ui.Text = value;
        }
    }

    bool IsInWorld => Object.GetInParents<Canvas>() is null or { Mode: CanvasMode.World };

    public void SetKey(string key, params object?[] param) => (Key, parametersToPass, textDirty) = (key, param, true);

    public void UpdateText()
    {
        if (ui is null) Log.Warning($"{Object.Path} has no label for its text.");
        else if (Key.Length > 0) ui.Text = Convert(LocalizationManager.Instance.GetString(Key, parametersToPass));
    }

    protected override void Created()
    {
        ui = Get<Label>();
        FontAssetDataManager.Instance.OnLoadFont += MarkFont;
        LocalizationManager.Instance.SubscribeToUpdatedTable(MarkText);
    }

    protected override void Started()
    {
        if (Parameters.Count > 0) parametersToPass = [.. Parameters];
    }

    protected override void Update()
    {
        if (fontDirty) UpdateFont(LocalizationManager.Instance.GetCurrentLanguageInfo());
        if (textDirty) UpdateText();
        fontDirty = textDirty = false;
    }

    protected override void Removed()
    {
        FontAssetDataManager.Instance.OnLoadFont -= MarkFont;
        LocalizationManager.Instance.UnsubscribeFromUpdatedTable(MarkText);
    }

    void MarkFont(LanguageInfo language, FontAssetData font) => fontDirty = true;
    void MarkText(SystemLanguage language) => textDirty = true;

    void UpdateFont(LanguageInfo language)
    {
        var fonts = FontAssetDataManager.Instance;
        if (fonts.GetFontAssetData(language) is null)
        {
            Log.Warning("Skip update font settings because FontAssetData is null!");
            return;
        }
        string name = MaterialPresetName.Length > 0 ? MaterialPresetName : language.FontAssetName;
        if (ui is not null) fonts.GetMaterialPreset(IsInWorld ? $"{name} 3d" : name)?.ApplyTo(ui);
    }

    string Convert(string text) => ConvertOption switch
    {
        LocalizedTextOption.ToUpper => text.ToUpperInvariant(),
        LocalizedTextOption.ToLower => text.ToLowerInvariant(),
        _ => text,
    };
}
