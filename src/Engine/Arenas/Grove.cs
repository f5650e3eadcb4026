using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Trees and stones strewn over an oval of land.</summary>
public sealed class Grove : Component
{
    public List<PropModel> Plants { get; set; } = [];
    public int Count { get; set; } = 10;
    /// <summary>Half the width and half the depth of the oval.</summary>
    public Vector2 Reach { get; set; } = new(4);
    /// <summary>Left, near, right and far border of a place that stays free.</summary>
    public Vector4 Clearing { get; set; }
    public int Seed { get; set; } = 1;

    protected override void Created()
    {
        if (Plants.Count == 0) return;
        var random = new Scatter(Seed);
        var props = new PropField(Object);
        for (int tries = 0, planted = 0; planted < Count && tries < Count * 20; tries++)
        {
            var (sin, cos) = MathF.SinCos(random.Next() * MathF.Tau);
            var at = new Vector2(cos, sin) * MathF.Sqrt(random.Next()) * Reach;
            var plant = Plants[(int)(random.Next() * Plants.Count)];
            float turn = random.Next() * 360, size = random.Between(0.7f, 1.3f);
            if (at.X > Clearing.X && at.Y > Clearing.Y && at.X < Clearing.Z && at.Y < Clearing.W) continue;
            props.Place(plant, at.X, at.Y, turn, size);
            planted++;
        }
        props.Build();
    }
}
