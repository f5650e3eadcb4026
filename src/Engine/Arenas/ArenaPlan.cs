using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// What tells one arena from others that are built from the same things: its ground, its rim, and what stands around it.
/// </summary>
[Authored]
public sealed class ArenaPlan : Asset
{
    /// <summary>How much land there is to both sides of the field, and beyond both ends.</summary>
    public Vector2 Border { get; set; } = new(3.5f);

    /// <summary>These take the place of the theme's, if there are any.</summary>
    public Paving? Paving { get; set; }
    public PropModel? Wall { get; set; }
    public List<PropModel> Plants { get; set; } = [];
    public List<PropModel> Bushes { get; set; } = [];

    /// <summary>Whether the sign has a ring around it.</summary>
    public bool Ring { get; set; } = true;

    /// <summary>
    /// Drawn on all of the land, below the field. Paths are measured in units from the middle, with y towards the viewer.
    /// </summary>
    public List<SpriteLayer> Land { get; set; } = [];
    /// <summary>The same on the field alone.</summary>
    public List<SpriteLayer> Field { get; set; } = [];

    /// <summary>What stands in places of its own.</summary>
    public List<ArenaProp> Props { get; set; } = [];
}

/// <summary>One piece of scenery, or several that are alike.</summary>
[Authored("Prop")]
public sealed class ArenaProp
{
    public PropModel? Model { get; set; }
    public List<Vector2> At { get; set; } = [];
    /// <summary>Degrees.</summary>
    public float Turn { get; set; }
    public float Size { get; set; } = 1;
    /// <summary>Puts the same on the other side of the field.</summary>
    public bool Mirror { get; set; }

    internal void Place(PropField props)
    {
        foreach (var at in At)
        {
            props.Place(Model, at.X, at.Y, Turn, Size);
            if (Mirror) props.Place(Model, -at.X, at.Y, -Turn, Size);
        }
    }
}
