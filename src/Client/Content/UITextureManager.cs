using System.Collections;

namespace Vorsk.Client;

/// <summary>
/// The pictures of the screens: sprites in sheets, and single icons under the ids of heroes, skills and creeps.
/// </summary>
public sealed partial class UITextureManager : MonoSingletonLazy<UITextureManager>
{
    const string PortraitFolder = "portrait/";

    static readonly string[] FullList =
    [
        "splashscreen", "commonui", "dailymission", "gearsprite", "itemsprite", "loading", "mainui",
        "teamui", "tutorial", "worldui",
        "shopui", "zoneindicator", "battlespritesheet", "language", "ux",
    ];

    /// <summary>What is shown before the rest has been downloaded.</summary>
    static readonly string[] StartList = ["splashscreen", "loading", "commonui", "zoneindicator", "battlespritesheet", "ux"];

    readonly Dictionary<string, SpriteSheetData> sheets = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// The last wish for each image that waits for its picture. Another one may come meanwhile, as when a row shows other data.
    /// </summary>
    readonly Dictionary<Image, object> wishes = [];
    CharacterCode? colours;

    /// <summary>Heads or items are still to come.</summary>
    public bool IsWaiting => wishes.Count > 0;

    /// <summary>Forgets all sheets.</summary>
    /// <returns>Flows that load them anew.</returns>
    public List<Flow> GenerateLoadList() => LoadAll(FullList);

    public List<Flow> GenerateTutorialLoadList() => LoadAll(StartList);

    public void Add(string sheetName, SpriteSheetData sheet)
    {
        if (!sheets.TryAdd(sheetName, sheet)) Log.Error($"load duplicate sprite sheet name {sheetName}");
    }

    public Sprite? GetSprite(string sheetName, string spriteName)
    {
        if (FindSheet(sheetName) is not { } sheet) return null;
        var sprite = sheet.GetSprite(spriteName);
        if (sprite is null) Log.Warning($"can not find {spriteName} inside {sheetName}");
        return sprite;
    }

    public Sprite? GetWorldSprite(string id) => GetSprite("WorldUI", id);
    public Sprite? GetDailyMissionSprite(string id) => GetSprite("DailyMission", id);
    public Sprite? GetShopSprite(string id) => GetSprite("ShopUI", id);
    public Sprite? GetGearSprite(string id) => GetSprite("GearSprite", id);
    public Sprite? GetItemSprite(string id) => GetSprite("ItemSprite", id);

    public void SetHeroSprite(Image? image, string id) => SetIcon(image, $"heroicon_{id}");
    public void SetSkillSprite(Image? image, string id) => SetIcon(image, $"skill_{id}");

    /// <summary>The sign of a way to use skills, by the key of its name.</summary>
    public void SetModSprite(Image? image, string nameKey) => SetIcon(image, nameKey.TrimStart('#'));

    public void SetCreepSprite(Image? image, string id) => SetIcon(image, $"creepicon_{id}");

    public UICharacterType? GetCharacterColorType(CharacterType type)
    {
        var found = Colours.Find(colours => colours.Type == type);
        if (found is null) Log.Error($"can not find charactor type {type}");
        return found;
    }

    /// <param name="heroType">As the records of heroes have it; all but 1 to 3 count as balanced.</param>
    public UICharacterType GetCharacterColorType(int heroType) => Colours[ColorIndex(heroType)];

    List<UICharacterType> Colours => (colours ??= Scene.Templates.Load<CharacterCode>("ui/heroes/class-colours")).Codes;

    static int ColorIndex(int heroType) => heroType is >= 1 and <= 3 ? heroType - 1 : 3;

    List<Flow> LoadAll(string[] names)
    {
        sheets.Clear();
        return [.. names.Select(name => new Flow(LoadSheet(name)))];
    }

    IEnumerator LoadSheet(string name)
    {
        // Not all sheets are made yet.
        if (!AssetBundle.IsInContent(name) && !Directory.Exists(Path.Join(GameUtilities.BundleFolder, name))) yield break;
        var flow = AssetBundleManager.Instance.CreateLoadingFlow<SpriteSheetData>(name);
        if (flow is null) yield break;
        yield return flow;
        if (flow.Output is { } sheet) Add(name, sheet);
    }

    SpriteSheetData? FindSheet(string name)
    {
        if (sheets.TryGetValue(name, out var sheet)) return sheet;
        string key = name.ToLowerInvariant();
        if (Scene.Templates.AssetType(key) == typeof(SpriteSheetData))
            return sheets[key] = Scene.Templates.Load<SpriteSheetData>(key);
        if (AssetBundleManager.Instance.IsInited) Log.Warning($"can not find sprite sheet {key} in asset bundles");
        else Log.Error($"can not find sprite sheet data {key} in tutorial resource");
        return null;
    }

    /// <summary>Loads an icon on the manager, which outlives the screen of the image.</summary>
    /// <param name="tile">What a hero's portrait is put on; null for the icon alone.</param>
    void SetIcon(Image? image, string bundleName, string? tile = null)
    {
        if (image is null) Log.Warning($"There is no image to show {bundleName} in.");
        else new Flow(LoadIcon(image, wishes[image] = new(), bundleName, tile)).Start(this);
    }

    IEnumerator LoadIcon(Image image, object wish, string bundleName, string? tile)
    {
        var flow = AssetBundleManager.Instance.CreateLoadingFlow<IconAsset>(bundleName);
        // It is little more than a name. Read on another thread it would come a frame too late.
        flow?.SyncLoad();
        yield return ShowInTurn(image, wish, flow?.Output?.Sprite, tile);
        flow?.Unload();
    }

    void SetSprite(Image image, Sprite? sprite) => new Flow(ShowInTurn(image, wishes[image] = new(), sprite)).Start(this);

    /// <summary>
    /// Shows a sprite as soon as it can be made without a stop. Until then the image is empty: what it shows may belong to what
    /// stood in its row before.
    /// </summary>
    IEnumerator ShowInTurn(Image image, object wish, Sprite? sprite, string? tile = null)
    {
        if (sprite is null || !IsThere(sprite)) image.Sprite = null;
        // One that is no longer wanted takes no turn from others.
        while (sprite is not null && wishes.GetValueOrDefault(image) == wish && !IsTurnOf(sprite)) yield return null;
        if (IsWanted(image, wish) && sprite is not null) image.Sprite = tile is null ? sprite : TileOf(tile, sprite);
    }

    bool IsWanted(Image image, object wish)
    {
        if (wishes.GetValueOrDefault(image) != wish) return false;
        wishes.Remove(image);
        return image.Alive();
    }
}
