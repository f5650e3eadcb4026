namespace KelGameLogic;

/// <summary>One search for a target. What it finds becomes the target of the AI.</summary>
/// <param name="needsWay">Units behind walls without a way round are left out.</param>
readonly ref struct TargetSearch(
    TargetingClosetData node, GameState state, AIInstance ai, EntityState owner, bool needsWay)
{
    const int UsualCrowd = 256;

    public UnitState? Run()
    {
        if (owner is UnitState { TaunterId: not 0 and var id } && state.Find<UnitState>(id) is { } taunter) return Store(taunter);
        if (node.Priority == TargetPriority.KeepCurrent && state.Find<UnitState>(ai.HandedId) is { } current
            && Qualifies(current))
            return Store(current);
        return node.Priority switch
        {
            TargetPriority.Nearest or TargetPriority.KeepCurrent or TargetPriority.NearestWithStatus => FindFirst(Candidates()),
            TargetPriority.RandomDistance => FindAtRandomDistance(Candidates()),
            TargetPriority.Farthest => FindLast(Candidates()),
            TargetPriority.HighestHp => FindByHp(Candidates(), isHighest: true),
            TargetPriority.LowestHp => FindByHp(Candidates(), isHighest: false),
            _ => null,
        };
    }

    /// <summary>The units in range, nearest first, without those in the dead zone.</summary>
    ReadOnlySpan<NearObject> Candidates()
    {
        var near = state.Space.UnitsInRange(owner.Position.Start, node.Range);
        var tooNear = state.Space.UnitsInRange(owner.Position.Start, node.DeadZone);
        if (tooNear.Length == 0) return near;
        int first = 0;
        while (first < near.Length && near[first].SqrDistance <= tooNear[^1].SqrDistance) first++;
        return near[first..];
    }

    bool Qualifies(UnitState unit) =>
        (TargetRules.IsTargetable(unit) || node.Kinds.Has(TargetKind.Self) || unit.TeamId == owner.TeamId)
        && TargetRules.MatchesRelation(owner, unit, node.Kinds, owner)
        && (node.Priority != TargetPriority.NearestWithStatus || unit.HasStatus(node.Status))
        && (!needsWay || state.HasWay(owner, unit));

    UnitState? StoreIfQualified(uint id) => state.Find<UnitState>(id) is { } unit && Qualifies(unit) ? Store(unit) : null;

    UnitState? FindFirst(ReadOnlySpan<NearObject> near)
    {
        foreach (ref readonly var item in near)
            if (StoreIfQualified(item.Id) is { } found) return found;
        return null;
    }

    UnitState? FindLast(ReadOnlySpan<NearObject> near)
    {
        for (int i = near.Length - 1; i >= 0; i--)
            if (StoreIfQualified(near[i].Id) is { } found) return found;
        return null;
    }

    UnitState? FindAtRandomDistance(ReadOnlySpan<NearObject> near)
    {
        // Where each group of equal distance begins.
        Span<int> groups = near.Length <= UsualCrowd ? stackalloc int[near.Length] : new int[near.Length];
        int count = 0;
        for (int i = 0; i < near.Length; i++)
            if (i == 0 || near[i].SqrDistance != near[i - 1].SqrDistance) groups[count++] = i;
        groups = groups[..count];
        Shuffle(groups);
        foreach (int start in groups)
            for (int i = start; i < near.Length && near[i].SqrDistance == near[start].SqrDistance; i++)
                if (StoreIfQualified(near[i].Id) is { } found) return found;
        return null;
    }

    void Shuffle(Span<int> groups)
    {
        for (; groups.Length > 0; groups = groups[1..])
        {
            int drawn = state.Logic.Random.Next(0, groups.Length), start = groups[drawn];
            groups[..drawn].CopyTo(groups[1..]);
            groups[0] = start;
        }
    }

    /// <summary>A unit that may not be the target sets the mark all the same, so it can hide the others.</summary>
    UnitState? FindByHp(ReadOnlySpan<NearObject> near, bool isHighest)
    {
        long mark = isHighest ? 0 : int.MaxValue;
        UnitState? best = null;
        foreach (ref readonly var item in near)
        {
            if (state.Find<UnitState>(item.Id) is not { } unit) continue;
            long hp = unit.Hp.CurrentHP;
            if (isHighest ? hp <= mark : hp >= mark) continue;
            mark = hp;
            if (Qualifies(unit)) best = Store(unit);
        }
        return best;
    }

    UnitState Store(UnitState chosen)
    {
        if (!node.KeepsPosition)
        {
            ai.SetTarget(chosen.Id, FVector.Zero);
            return chosen;
        }
        int x = DrawOffset(node.OffsetX), y = DrawOffset(node.OffsetY);
        var place = chosen.Position.Start + new FVector(x, y);
        ai.SetTarget(0, state.Mission.Map.ClampToMap(owner.Position.Start, place, owner.CollisionRadius));
        return chosen;
    }

    int DrawOffset(uint bound) => bound == 0 ? 0 : state.Logic.Random.Next(-(int)bound, (int)bound);
}
