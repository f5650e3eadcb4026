namespace Vorsk.Client;

/// <summary>The sprites of the screens, in sheets.</summary>
public sealed class UITextureManager : MonoSingletonLazy<UITextureManager>
{
    readonly Dictionary<string, SpriteSheetData> sheets = new(StringComparer.OrdinalIgnoreCase);

    public void Add(string sheetName, SpriteSheetData sheet) => sheets.Add(sheetName, sheet);

    public Sprite? GetSprite(string sheetName, string spriteName)
    {
        var sprite = sheets.GetValueOrDefault(sheetName)?.GetSprite(spriteName);
        if (sprite is null) Log.Warning($"can not find {spriteName} inside {sheetName}");
        return sprite;
    }
}
