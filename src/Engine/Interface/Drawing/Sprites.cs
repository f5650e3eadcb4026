namespace Vorsk.Engine;

/// <summary>
/// All sprites by name: shapes as templates call them ("panel"), icons ("gold", "ph/house", "game/anvil"), picture files
/// ("pictures/cloud.png"), portraits of figures ("portrait/anvil") and pictures of scenes ("pictures/Home").
/// </summary>
public sealed class Sprites
{
    const string PortraitFolder = "portrait/", PictureFolder = "pictures/", PictureFile = ".png";
    readonly Templates templates;
    readonly Icons icons = new();
    readonly Dictionary<string, Sprite> known = [];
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
        values.Add(Read);
    }

    /// <summary>
    /// Makes the portrait of a figure. It is called while the game's frame runs, when something is created that shows it.
    /// </summary>
    public Func<string, Sprite?> Portraits { get; set; } = static figure => null;

    /// <summary>Whether the portrait of a figure is there already, so that asking for it takes no time.</summary>
    public Func<string, bool> HasPortrait { get; set; } = static figure => true;

    /// <summary>Makes a sprite that shows a scene.</summary>
    public Func<string, Sprite?> Scenes { get; set; } = static scene => null;

    /// <summary>Null if there is none of this name.</summary>
    public Sprite? Find(string name)
    {
        if (name.StartsWith(PortraitFolder, StringComparison.Ordinal)) return Portraits(name[PortraitFolder.Length..]);
        if (IsScene(name)) return Scenes(name);
        if (templates.AssetType(name)?.IsSubclassOf(typeof(Sprite)) == true) return templates.Load<Sprite>(name);
        lock (gate)
        {
            if (!known.TryGetValue(name, out var sprite) && Load(name) is { } loaded) known[name] = sprite = loaded;
            return sprite;
        }
    }

    static bool IsScene(string name) =>
        name.StartsWith(PictureFolder, StringComparison.Ordinal) && !name.EndsWith(PictureFile, StringComparison.Ordinal);

    /// <summary>Templates may be read on any thread and long before they are shown, when no portrait can be made.</summary>
    Sprite Read(string name) => name.StartsWith(PortraitFolder, StringComparison.Ordinal) || IsScene(name)
        ? new AwaitedSprite { Name = name }
        : Find(name) ?? throw new FormatException($"There is no sprite '{name}'.");

    Sprite? Load(string name)
    {
        if (name.EndsWith(PictureFile, StringComparison.Ordinal))
            return ContentFolder.Find(name) is null ? null : new PictureSprite { File = name };
        return icons.Find(name) is { } icon ? new IconSprite(icon) : null;
    }
}
