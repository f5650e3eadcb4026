namespace KelGameLogic;

/// <summary>The ground that an obstacle placed in a battle covers: convex polygons, corners anticlockwise.</summary>
[Shared]
public sealed class ObstacleShape
{
    /// <summary>By number, as the records name them: a block, and a gate of two posts under a beam.</summary>
    static readonly FVector[][][] Templates =
    [
        [[Point(0, 0), Point(1000, 0), Point(1000, 1000), Point(0, 1000)]],
        [
            [Point(0, 0), Point(200, 0), Point(200, 799), Point(0, 799)],
            [Point(0, 800), Point(1000, 800), Point(0, 1000), Point(1000, 1000)],
            [Point(800, 0), Point(800, 799), Point(1000, 799), Point(1000, 0)],
        ],
    ];

    readonly FVector[][] polygons;

    /// <summary>Stands a template around a position, never smaller than one unit a side, turned by an angle in radians.</summary>
    public ObstacleShape(int template, FVector position, FInt scaleX, FInt scaleY, FInt angle)
    {
        FInt cosine = FInt.Cos(angle), sine = FInt.Sin(angle);
        scaleX = FInt.Max(scaleX, FInt.One);
        scaleY = FInt.Max(scaleY, FInt.One);
        polygons = Array.ConvertAll(Templates[template], corners => Array.ConvertAll(corners, Place));
        foreach (FVector[] corners in polygons)
            StableSort.Sort(corners.AsSpan(), new AntiClockwiseFVectorComparer(FPolygon.GetBoundsCenter(corners)));
        Edges = [.. polygons.SelectMany(corners => ObstacleEdge.Around(corners))];

        FVector Place(FVector corner)
        {
            FVector p = corner - new FVector(FInt.Half, FInt.Half);
            return position + new FVector(
                p.x * cosine * scaleX - p.y * sine * scaleY,
                p.x * sine * scaleX + p.y * cosine * scaleY);
        }
    }

    public static bool HasTemplate(int template) => (uint)template < (uint)Templates.Length;

    public IReadOnlyList<IReadOnlyList<FVector>> Polygons => polygons;

    /// <summary>The walls around all polygons.</summary>
    public ObstacleEdge[] Edges { get; }

    // Rounded to the nearest raw value, unlike a quotient.
    static FVector Point(int xThousandths, int yThousandths) => new(Nearest(xThousandths), Nearest(yThousandths));

    static FInt Nearest(int thousandths) => FInt.FromRaw((thousandths * FInt.OneRaw + 500) / 1000);
}
