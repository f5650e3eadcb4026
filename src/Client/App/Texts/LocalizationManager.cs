using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// The texts of the present language by their keys: first those that came with the game, later those that were downloaded.
/// </summary>
public sealed class LocalizationManager
{
    /// <summary>The texts of a language lie under this name with the language's code.</summary>
    internal const string PackedTable = "texts/localization.";

    /// <summary>The same texts in a form in which those that are asked for can be found without the others.</summary>
    const string Index = "index/texts.";

    /// <summary>Keys without a text that the log knows of.</summary>
    readonly HashSet<string> missing = [];

    InitSteps initStep;
    Action<SystemLanguage>? subscribersUpdatedTable;
    SystemLanguage currentLanguage = SystemLanguage.Unknown;

    public LocalizationManager() => ChangeLanguage(LanguageInfo.OfDevice);

    /// <summary>The language has changed; its texts may not be loaded yet.</summary>
    public event Action<LanguageInfo>? OnLanguageChanged;

    /// <summary>Where the texts were last loaded from.</summary>
    enum InitSteps { None, InitFromResources, InitFromMeta }

    public static LocalizationManager Instance => SingleInstances.Get<LocalizationManager>();

    /// <summary>Empty where the file has something else than a text.</summary>
    public IReadOnlyDictionary<string, string> Table { get; private set; } = new Dictionary<string, string>();

    string FilePath => Path.Combine(GameUtilities.MetaDataFolder, $"localization.{GetCurrentLanguageInfo().LanguageCode}.json");

    /// <summary>How the present language writes numbers.</summary>
    public static CultureInfo NumberForm => Instance.GetCurrentLanguageInfo().NumberForm;

    /// <inheritdoc cref="GetString"/>
    public static string Text(string? key, params object?[] data) => Instance.GetString(key, data);

    public static void ClearInstance() => SingleInstances.Remove<LocalizationManager>();

    /// <summary>
    /// Changes to a language and loads the texts that came with the game. Others are used once the game has brought them up to
    /// date.
    /// </summary>
    public void Initialize(SystemLanguage language)
    {
        ChangeLanguage(language);
        LoadFromResources();
    }

    /// <summary>Changes the language and leaves the texts as they are. One that the game doesn't speak becomes English.</summary>
    public void ChangeLanguage(SystemLanguage language)
    {
        var previous = currentLanguage;
        var info = LanguageInfo.LanguageInfoMap.GetValueOrDefault(language, LanguageInfo.DefaultLanguage);
        currentLanguage = info.SystemLanguage;
        if (currentLanguage != previous) OnLanguageChanged?.Invoke(info);
    }

    public LanguageInfo GetCurrentLanguageInfo() => LanguageInfo.LanguageInfoMap[currentLanguage];

    /// <summary>
    /// Loads the texts that were downloaded. A file that can't be used is deleted, so that it is downloaded again.
    /// </summary>
    public void LoadFromMeta()
    {
        try
        {
            Use(Read(Encoding.UTF8.GetString(UIDatamanager.Keys.Unpack(LocalFileManager.LoadBytesFromDirectory(FilePath)))));
            initStep = InitSteps.InitFromMeta;
            return;
        }
        catch (Exception e) when (e is CryptographicException or InvalidDataException or IOException)
        {
            Log.Error($"The texts in {FilePath} can't be used: {e.Message}", e);
            LocalFileManager.DeleteFromDirectory(FilePath);
        }
        LoadFromResources();
    }

    /// <summary>
    /// Loads the texts that came with the game: English ones for a language whose own are still to be downloaded.
    /// </summary>
    public void LoadFromResources()
    {
        string path = Index + GetCurrentLanguageInfo().LanguageCode;
        if (ContentFolder.Find(path) is not { } file)
        {
            Log.Warning($"text asset is null for {path}");
            file = ContentFolder.Get(Index + LanguageInfo.DefaultLanguage.LanguageCode);
        }
        Use(TextMap.Load(file));
        initStep = InitSteps.InitFromResources;
    }

    /// <summary>Loads the texts anew, after the language has changed.</summary>
    public void Reload()
    {
        if (initStep == InitSteps.InitFromMeta) LoadFromMeta();
        else if (initStep == InitSteps.InitFromResources) LoadFromResources();
    }

    /// <summary>Calls back whenever texts were loaded.</summary>
    public void SubscribeToUpdatedTable(Action<SystemLanguage> callback) => subscribersUpdatedTable += callback;
    public void UnsubscribeFromUpdatedTable(Action<SystemLanguage> callback) => subscribersUpdatedTable -= callback;

    /// <summary>The text of a key that begins with "#". Keys without a text are shown in ways that testers recognise.</summary>
    /// <param name="data">Takes the places of {0}, {1} and so on.</param>
    public string GetString(string? key, params object?[] data)
    {
        if (string.IsNullOrEmpty(key)) return "";
        if (key[0] != '#') return "!" + key;
        if (!Table.TryGetValue(key, out string? text))
        {
            if (Table.Count == 0) Log.Warning("localization manager table not initialized.");
            else if (missing.Add(key)) Log.Warning($"There is no text {key}.");
            return "#" + key;
        }
        if (string.IsNullOrEmpty(text)) return key;
        try { return string.Format(GetCurrentLanguageInfo().NumberForm, text, data); }
        catch (FormatException e) { return $"{{Object data not match}} {key} {e.Message}"; }
    }

    /// <summary>Has all labels that name keys show their texts anew.</summary>
    internal void UpdateLabels()
    {
        Interface.Current.NumberForm = NumberForm;
        Interface.Current.Translate = key => GetString(key);
    }

    static Dictionary<string, string> Read(string json) =>
        (JsonText.FromJson(json) ?? throw new InvalidDataException("This is no table of texts."))
        .ToDictionary(static entry => entry.Key, static entry => entry.Value as string ?? "");

    static bool IsName(string key) =>
        key.StartsWith("#hero_name_", StringComparison.Ordinal) || key.StartsWith("#creep_name_", StringComparison.Ordinal);

    void Use(IReadOnlyDictionary<string, string> texts)
    {
        Table = texts;
        // Only Thai is cut by a dictionary.
        if (currentLanguage == SystemLanguage.Thai) LineBreaks.KeepWhole(texts.Where(static text => IsName(text.Key))
            .SelectMany(static text => text.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
        UpdateLabels();
        subscribersUpdatedTable?.Invoke(currentLanguage);
    }
}
