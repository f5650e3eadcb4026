namespace Vorsk.Engine;

/// <summary>
/// All sprites by name: shapes as templates call them ("Panel"), icons ("gold", "ph/house", "game/anvil") and picture files
/// ("pictures/cloud.png").
/// </summary>
public sealed class Sprites : IDisposable
{
    readonly Templates templates;
    readonly Icons icons = new();
    readonly Dictionary<string, Sprite?> known = [];
    readonly Lock gate = new();

    public Sprites(Templates templates)
    {
        this.templates = templates;
        var values = templates.Values;
        values.Add(Edge.Parse);
        values.Add(Corners.Parse);
        values.Add(Engine.Fill.Parse);
        values.Add(Extent.Parse);
        values.Add(Padding.Parse);
        values.Add(name => Find(name) ?? throw new FormatException($"There is no sprite '{name}'."));
    }

    /// <summary>Null if there is none of this name.</summary>
    public Sprite? Find(string name)
    {
        lock (gate)
        {
            if (!known.TryGetValue(name, out var sprite)) known[name] = sprite = Load(name);
            return sprite;
        }
    }

    public void Dispose() => icons.Dispose();

    Sprite? Load(string name)
    {
        if (name.EndsWith(".png", StringComparison.Ordinal))
            return ContentFolder.Find(name) is null ? null : new PictureSprite { File = name };
        if (templates.AssetType(name)?.IsSubclassOf(typeof(Sprite)) == true) return templates.Load<Sprite>(name);
        return icons.Find(name) is { } icon ? new IconSprite(icon) : null;
    }
}
