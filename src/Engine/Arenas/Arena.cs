using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// A paved terrace around its object's place, with low walls, lamps, flags and trees. The way on leads forwards, where the wall
/// is open; towards the viewer there is no wall.
/// </summary>
public sealed class Arena : Component
{
    const float Border = 3.5f, WallPiece = 1.62f, WallDepth = 0.52f, Doorway = 1.6f;

    /// <summary>The field on which figures walk.</summary>
    public float Width { get; set; } = 13;
    public float Depth { get; set; } = 20;
    public ArenaTheme? Theme { get; set; }

    /// <summary>An icon that is inlaid in the ground, as in "game/furnace"; three arcs if left out.</summary>
    public string Sign { get; set; } = "";
    public List<Obstacle> Obstacles { get; set; } = [];
    public int Seed { get; set; } = 21;

    Floor? floor;

    protected override void Created()
    {
        if (Theme is null) return;
        var props = new PropField(Object);
        PlaceWalls(props, Theme);
        PlaceLamps(props, Theme);
        PlacePlants(props, Theme);
        PlaceBushes(props, Theme);
        foreach (var obstacle in Obstacles)
            foreach (var place in obstacle.Places()) props.Place(obstacle.Piece ?? Theme.Wall, place);
        props.Build();

        var ground = new SceneObject("Ground", Object);
        ground.Add<Scenery>(scenery => scenery.Build(Cliff));
        floor = ground.Add<Floor>(floor =>
        {
            floor.Size = new(Width + 2 * Border, Depth + 2 * Border);
            floor.Picture = new ArenaGround(this, Theme, floor.Size, props);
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
        var corner = new Vector2(Width / 2 + Border, Depth / 2 + Border);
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

    void PlaceWalls(PropField props, ArenaTheme theme)
    {
        var random = new Scatter(Seed);
        float side = Width / 2 + 0.3f, far = Depth / 2 + 0.3f;
        foreach (float x in Row(Width))
            if (MathF.Abs(x) > Doorway) props.Place(theme.Wall, Wall(x, far, 0));
        foreach (float z in Row(Depth))
        {
            if (random.Next() > 0.12f) props.Place(theme.Wall, Wall(-side, z, 90));
            if (random.Next() > 0.12f) props.Place(theme.Wall, Wall(side, z, 90));
        }
    }

    static Matrix4x4 Wall(float x, float z, float turn) =>
        Matrix4x4.CreateScale(WallPiece, 1, WallDepth) * Matrix4x4.CreateRotationY(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, 0, z);

    static IEnumerable<float> Row(float length)
    {
        int count = (int)(length / WallPiece);
        for (int i = 0; i < count; i++) yield return (i - (count - 1) / 2f) * WallPiece;
    }

    void PlaceLamps(PropField props, ArenaTheme theme)
    {
        float side = Width / 2 + 0.3f, far = Depth / 2 + 0.3f;
        foreach (int left in (ReadOnlySpan<int>)[-1, 1])
        {
            props.Place(theme.Lamp, left * side, far, 0, 1.15f);
            props.Place(theme.Lamp, left * side, 0, 0, 1.15f);
            if (theme.Flags.Count > 0) props.Place(theme.Flags[(left + 1) / 2 % theme.Flags.Count], left * 1.9f - 0.2f, far + 0.4f, 0, 1.15f);
        }
    }

    void PlacePlants(PropField props, ArenaTheme theme)
    {
        if (theme.Plants.Count == 0) return;
        var random = new Scatter(Seed + 1);
        int count = (int)(Width + Depth);
        for (int i = 0; i < count; i++)
        {
            bool beyond = random.Next() > 0.6f;
            float x = beyond ? random.Between(-0.5f, 0.5f) * (Width + 5) : (random.Next() > 0.5f ? 1 : -1) * (Width / 2 + random.Between(1.3f, 3));
            float z = beyond ? Depth / 2 + random.Between(1.6f, 3) : random.Between(-0.5f, 0.5f) * (Depth + 4);
            var plant = theme.Plants[(int)(random.Next() * theme.Plants.Count)];
            float turn = random.Next() * 360, size = random.Between(0.9f, 1.5f);
            if (!beyond || MathF.Abs(x) > Doorway + 1) props.Place(plant, x, z, turn, size);
        }
    }

    /// <summary>Left and right of the way that the heroes come.</summary>
    void PlaceBushes(PropField props, ArenaTheme theme)
    {
        if (theme.Bushes.Count == 0) return;
        var random = new Scatter(Seed + 2);
        float near = -Depth / 2 - 0.5f;
        for (float x = Lawn.Way + 0.8f; x < Width / 2 + 2.5f; x += random.Between(0.7f, 1.9f))
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                var bush = theme.Bushes[(int)(random.Next() * theme.Bushes.Count)];
                props.Place(bush, side * (x + random.Between(0, 0.6f)), near - random.Between(0.8f, 2.5f), random.Next() * 360, random.Between(0.8f, 1.3f));
            }
    }
}
