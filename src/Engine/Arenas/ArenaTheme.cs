namespace Vorsk.Engine;

/// <summary>What an arena is built from.</summary>
[Authored]
public sealed class ArenaTheme : Asset
{
    public Paving Paving { get; set; } = new();
    public Color Grass { get; set; }
    public Color Cliff { get; set; }
    /// <summary>The kerb around the paving.</summary>
    public Color Rim { get; set; }
    /// <summary>One unit long and deep; stretched to its place.</summary>
    public PropModel? Wall { get; set; }
    public PropModel? Lamp { get; set; }
    /// <summary>Left and right of the way out.</summary>
    public List<PropModel> Flags { get; set; } = [];
    public List<PropModel> Plants { get; set; } = [];
    /// <summary>Too low to hide anybody; they stand between the field and the viewer.</summary>
    public List<PropModel> Bushes { get; set; } = [];
    public List<Color> Flowers { get; set; } = [];
}
