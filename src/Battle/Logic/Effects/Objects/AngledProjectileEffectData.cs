namespace KelGameLogic;

/// <summary>
/// Fires several projectiles at once, each in a direction of its own. The spawn offset moves their aims too, and isn't turned for that:
/// without one they fly alike in all directions.
/// </summary>
public sealed class AngledProjectileEffectData : ProjectileEffectData
{
    const int UsualCount = 64;

    [StorageKey("number_of_projectile")] public uint Count { get; init; }

    /// <summary>From x to y, in degrees to the left of the target. Only chance uses more than the first one.</summary>
    [StorageKey("angle_ranges")] public FVector[] AngleRanges { get; init; } = [];

    /// <summary>Chance picks the angles, from each range in turn. Else they lie at equal distances in the first range.</summary>
    [StorageKey("random_angles")] public bool HasRandomAngles { get; init; }

    /// <summary>How far from the shooter the projectiles are aimed; 0 for as far as the target is.</summary>
    [StorageKey("aim_distance")] public FInt AimDistance { get; init; }

    /// <summary>Chance picks whole distances, from the aim distance to below the greatest one.</summary>
    [StorageKey("random_distance")] public bool HasRandomDistance { get; init; }
    [StorageKey("max_aim_distance")] public FInt MaxAimDistance { get; init; }

    protected override void Fire(GameState state, in ActionContext context, EntityState shooter, uint targetId, FVector aim)
    {
        // All angles are drawn before the first distance.
        Span<FInt> angles = Count <= UsualCount ? stackalloc FInt[(int)Count] : new FInt[Count];
        if (HasRandomAngles && AngleRanges.Length > 0) DrawAngles(angles, ref state.Logic.Random);
        else SpreadAngles(angles);

        var centre = shooter.Position.Start;
        var way = aim == centre ? shooter.Facing.End : aim - centre;
        if (AimDistance != 0) way = way.Normalized * AimDistance;
        foreach (var angle in angles)
        {
            if (HasRandomDistance) way = way.Normalized * state.Logic.Random.Next(AimDistance, MaxAimDistance);
            FireOne(state, context, shooter, targetId, centre + FVector.RotateDegrees(way, angle) + SpawnOffset);
        }
    }

    void SpreadAngles(Span<FInt> angles)
    {
        var range = AngleRanges.Length > 0 ? AngleRanges[0] : FVector.Zero;
        if (angles.Length == 1) angles[0] = (range.x + range.y) / 2;
        else for (int i = 0; i < angles.Length; i++) angles[i] = (FInt)i / (angles.Length - 1) * (range.y - range.x) + range.x;
    }

    void DrawAngles(Span<FInt> angles, ref StepRandom random)
    {
        int count = AngleRanges.Length;
        Span<int> order = count <= UsualCount ? stackalloc int[count] : new int[count];
        for (int first = 0; first < angles.Length; first += count)
        {
            Shuffle(order, ref random);
            // What is drawn last is used first.
            for (int i = count - 1; i >= 0; i--)
            {
                var range = AngleRanges[order[count - 1 - i]];
                var angle = random.Next(range.x, range.y);
                if (first + i < angles.Length) angles[first + i] = angle;
            }
        }
    }

    static void Shuffle(Span<int> order, ref StepRandom random)
    {
        for (int count = 0; count < order.Length;)
        {
            int drawn = random.Next(order.Length);
            if (!order[..count].Contains(drawn)) order[count++] = drawn;
        }
    }
}
