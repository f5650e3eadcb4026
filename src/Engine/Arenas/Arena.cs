using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// A paved terrace around its object's place, with low walls, lamps, flags and trees. The way on leads forwards, where the wall
/// is open; towards the viewer there is no wall.
/// </summary>
public sealed class Arena : Component
{
    static readonly ArenaPlan usual = new();

    /// <summary>The field on which figures walk.</summary>
    public float Width { get; set; } = 13;
    public float Depth { get; set; } = 20;
    /// <summary>How much of both sides each corner of the field cuts off.</summary>
    public float Corner { get; set; }
    public ArenaTheme? Theme { get; set; }
    public ArenaPlan? Plan { get; set; }

    /// <summary>An icon that is inlaid in the ground, as in "game/furnace"; three arcs if left out.</summary>
    public string Sign { get; set; } = "";
    public List<Obstacle> Obstacles { get; set; } = [];
    public int Seed { get; set; } = 21;

    Floor? floor;

    ArenaPlan Laid => Plan ?? usual;

    protected override void Created()
    {
        if (Theme is null) return;
        var props = new PropField(Object);
        new ArenaRim(props, Laid.Wall ?? Theme.Wall, new(Width, Depth), Corner).Place(new(Seed));
        foreach (var prop in Laid.Props) prop.Place(props);
        PlaceLamps(props, Theme);
        var growth = new ArenaGrowth(props, new(Width, Depth), Laid.Border);
        growth.PlacePlants(new(Seed + 1), Laid.Plants is [] ? Theme.Plants : Laid.Plants, Corner);
        growth.PlaceBushes(new(Seed + 2), Laid.Bushes is [] ? Theme.Bushes : Laid.Bushes);
        foreach (var obstacle in Obstacles)
            foreach (var place in obstacle.Places()) props.Place(obstacle.Piece ?? Theme.Wall, place);
        props.Build();

        var ground = new SceneObject("Ground", Object);
        ground.Add<Scenery>(scenery => scenery.Build(Cliff));
        floor = ground.Add<Floor>(floor =>
        {
            floor.Size = new Vector2(Width, Depth) + 2 * Laid.Border;
            floor.Picture = new ArenaGround(this, Theme, Laid, floor.Size, props);
        });
    }

    /// <summary>Has workers draw the picture of the ground before it is seen.</summary>
    public void PrepareGround() => floor?.Picture!.Prepare();

    /// <summary>Gives the memory of that picture back. It is drawn anew if the arena is seen again.</summary>
    public void ForgetGround() => floor?.Forget();

    /// <summary>The sides of the terrace. It has no top, since the floor covers it.</summary>
    void Cliff(MeshBuilder mesh, bool crude)
    {
        if (crude) return;
        var corner = new Vector2(Width, Depth) / 2 + Laid.Border;
        Skirt(mesh, corner, 0, -0.43f, Theme!.Grass);
        Skirt(mesh, corner - new Vector2(0.12f), -0.43f, -3.2f, Theme.Cliff);
    }

    static void Skirt(MeshBuilder mesh, Vector2 corner, float top, float foot, Color color)
    {
        mesh.Begin(Matrix4x4.Identity, new(new(color.R, color.G, color.B), 0), outlined: false);
        ReadOnlySpan<Vector2> corners = [corner, corner with { Y = -corner.Y }, -corner, corner with { X = -corner.X }, corner];
        for (int i = 1; i < corners.Length; i++)
        {
            Vector3 a = new(corners[i - 1].X, top, corners[i - 1].Y), b = new(corners[i].X, top, corners[i].Y);
            Vector3 c = a with { Y = foot }, d = b with { Y = foot };
            mesh.Facet(a, b, c, default);
            mesh.Facet(b, d, c, default);
        }
    }

    void PlaceLamps(PropField props, ArenaTheme theme)
    {
        float side = Width / 2 + 0.3f, far = Depth / 2 + 0.3f;
        foreach (int left in (ReadOnlySpan<int>)[-1, 1])
        {
            props.Place(theme.Lamp, left * (side - Corner), far, 0, 1.15f);
            props.Place(theme.Lamp, left * side, 0, 0, 1.15f);
            if (theme.Flags.Count > 0)
                props.Place(theme.Flags[(left + 1) / 2 % theme.Flags.Count], left * 1.9f - 0.2f, far + 0.4f, 0, 1.15f);
        }
    }
}
