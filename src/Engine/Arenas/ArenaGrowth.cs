using System.Numerics;

namespace Vorsk.Engine;

/// <summary>What grows on the land around a field.</summary>
/// <param name="border">The breadth of the land to both sides, and beyond both ends.</param>
sealed class ArenaGrowth(PropField props, Vector2 field, Vector2 border)
{
    /// <summary>Half the width of the way out, which stays free.</summary>
    const float Way = 2.6f;

    /// <summary>From the field, so that nothing reaches into it.</summary>
    const float Distance = 1.3f;

    /// <param name="corner">How much of both sides each corner of the field cuts off: something grows there as well.</param>
    public void PlacePlants(Scatter random, List<PropModel> plants, float corner)
    {
        if (plants.Count == 0) return;
        int count = (int)(field.X + field.Y);
        for (int i = 0; i < count; i++)
        {
            bool beyond = random.Next() > 0.6f;
            float x = beyond ? random.Between(-0.5f, 0.5f) * (field.X + 5)
                : (random.Next() > 0.5f ? 1 : -1) * (field.X / 2 + random.Between(Distance, border.X - 0.5f));
            float z = beyond ? field.Y / 2 + random.Between(1.6f, 3) : random.Between(-0.5f, 0.5f) * (field.Y + 4);
            if (beyond ? MathF.Abs(x) > Way : border.X > Distance + 0.5f) Place(x, z);
        }
        if (corner == 0) return;
        foreach (var side in (ReadOnlySpan<Vector2>)[new(-1, -1), new(1, -1), new(-1, 1), new(1, 1)])
        {
            var at = side * (field / 2 - new Vector2(corner * 0.2f));
            Place(at.X, at.Y);
        }

        void Place(float x, float z) =>
            props.Place(plants[(int)(random.Next() * plants.Count)], x, z, random.Next() * 360, random.Between(0.9f, 1.5f));
    }

    /// <summary>Left and right of the way that the heroes come.</summary>
    public void PlaceBushes(Scatter random, List<PropModel> bushes)
    {
        if (bushes.Count == 0) return;
        float near = -field.Y / 2 - 0.5f;
        for (float x = Lawn.Way + 0.8f; x < field.X / 2 + border.X - 1; x += random.Between(0.7f, 1.9f))
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                var bush = bushes[(int)(random.Next() * bushes.Count)];
                props.Place(bush, side * (x + random.Between(0, 0.6f)), near - random.Between(0.8f, 2.5f), random.Next() * 360,
                    random.Between(0.8f, 1.3f));
            }
    }
}
