namespace Vorsk.Client;

/// <summary>Sprites under the names by which the game's data ask for them.</summary>
public sealed class SpriteSheetData : Asset
{
    Dictionary<string, Sprite>? internalMap;

    public List<NamedSprite> Sprites { get; set; } = [];

    public IEnumerable<string> SpriteNames => Sprites.Select(static entry => entry.Name);

    /// <summary>The sprite of a name. What is added after the first call isn't found.</summary>
    public Sprite? GetSprite(string name)
    {
        if (internalMap is null)
        {
            internalMap = [];
            foreach (var entry in Sprites)
                if (entry.Sprite is not null) internalMap[entry.Name] = entry.Sprite;
        }
        return internalMap.GetValueOrDefault(name);
    }

    public void Add(NamedSprite sprite)
    {
        if (!Sprites.Contains(sprite)) Sprites.Add(sprite);
    }

    public void Clear() => Sprites.Clear();
}

[Authored]
public sealed class NamedSprite
{
    public string Name { get; set; } = "";
    public Sprite? Sprite { get; set; }
}
