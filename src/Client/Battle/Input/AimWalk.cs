using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Goes through the records of an action as it will run, and gathers the ground that it will reach on its way.</summary>
readonly struct AimWalk(GameState state, HeroState hero, PlayerActionData command, List<HitArea> areas)
{
    /// <summary>What flies or runs to a place, and then hits there, is no more than so many states away.</summary>
    const int Deepest = 8;

    readonly int level = hero.GetActionLevelIndex(command.ActionId);

    public void Follow(ActionStateData? entry, FVector aim, UnitState? target)
    {
        var start = hero.Position.Start;
        if (target != null) aim = target.Position.Start;
        var way = aim == start ? hero.Facing.End.Normalized : (aim - start).Normalized;
        Follow(entry, new(start, aim, way, hero.HitRadius * 2), 0);
        // An action that leaves no trace on the ground still shows whom it goes to.
        if (areas.Count == 0) Mark(HitArea.Circle(aim.OnGround(), (target ?? hero).HitRadius.ToFloat() * 1.4f));
    }

    /// <param name="From">Where the mover is by then: the hero, or what he throws.</param>
    /// <param name="Aim">Where it is aimed.</param>
    /// <param name="Way">The direction in which it looks.</param>
    /// <param name="Breadth">Of the way that it leaves.</param>
    /// <param name="IsThrown">It flies over walls, which stop the hero.</param>
    readonly record struct Stage(FVector From, FVector Aim, FVector Way, FInt Breadth, bool IsThrown = false);

    void Follow(ActionStateData? record, Stage at, int depth)
    {
        if (record == null || depth > Deepest) return;
        if (!at.IsThrown && IsDash(record)) at = AlongBorder(at);
        Add(record.EnterSetups, at, depth);
        switch (record)
        {
            case RangeCheckStateData ranges:
                Follow(ranges.Choose(level, FVector.SqrDistance(at.Aim, at.From), FInt.Zero).Preview, at, depth + 1);
                break;
            case NoOfUnitsTriggerActionData choice:
                Follow(choice.Holds(state, hero) ? choice.StateIfTrue : choice.StateIfFalse, at, depth + 1);
                break;
            case BoolTriggerActionStateData choice:
                Follow(hero.HasStatus(choice.Status) ? choice.StateIfTrue : choice.StateIfFalse, at, depth + 1);
                break;
            case SelfCollideWithoutObjectParentStateData front:
                Mark(HitArea.Front(front, at.From.OnGround(), at.Way.OnGround(), 0, front.DurationSteps));
                Follow(front.Inner, at, depth + 1);
                break;
            case SelfCollideParentStateData charge:
                FollowCharge(charge, at, depth);
                break;
            case OvertimeCollideStateData trap:
                Mark(HitArea.Circle(at.Aim.OnGround(), trap.Radius.ToFloat()));
                Add(trap.HitSetups, at with { From = at.Aim }, depth);
                break;
            case RotateStateData spin:
                Add(spin.TickSetups, at, depth);
                Follow(spin.Inner, at, depth + 1);
                break;
            case WithinRangeStateData channel:
                Add(channel.TickSetups, at, depth);
                Follow(channel.Inner, at, depth + 1);
                break;
            default:
                var end = at with { From = EndOf(record, at) };
                Add(record.EndSetups, end, depth);
                if (record is MoveToEventObjectStateData { EndSkill: { } arrival }) Add([arrival], end, depth);
                Follow(NextOf(record), end, depth + 1);
                return;
        }
        Add(record.EndSetups, at, depth);
    }

    static bool IsDash(ActionStateData record) =>
        record is IAimedMove or SelfCollideParentStateData { Inner: IAimedMove or Figure8MovementStateData };

    /// <summary>A hero who touches the border dashes along it, however he aims.</summary>
    Stage AlongBorder(Stage at)
    {
        var way = state.Mission.Map.DirectionOf(at.Way, at.From, hero.HitRadius);
        return way == FVector.Zero ? at : at with { Way = way, Aim = at.From + way * FVector.Distance(at.From, at.Aim) };
    }

    /// <summary>What runs or flies into others: its way, and what follows where it first meets somebody.</summary>
    void FollowCharge(SelfCollideParentStateData charge, Stage at, int depth)
    {
        if (charge.Inner is Figure8MovementStateData run)
        {
            AddEight(at, run.FirstRadius, run.SecondRadius);
            uint crossing = 2 * run.FirstRadius;
            Add(run.CheckpointSetups, at with { From = at.From + at.Way * crossing }, depth);
            Add(run.CheckpointSetups, at with { From = at.From + at.Way * (crossing + 2 * run.SecondRadius) }, depth);
            return;
        }
        var end = charge.Inner == null ? at.From : EndOf(charge.Inner, at);
        if (!at.IsThrown && at.From == hero.Position.Start) end = ChargePreview.EndOf(charge, hero, end, level, state);
        var met = charge.StopsOnHit && at.From == hero.Position.Start ? ContactPreview.Find(charge, state, hero, at.Aim) : null;
        var way = ((met ?? end) - at.From).Normalize(out var length);
        if (length > charge.SweepWidth / 2) AddWay(at.From, way, length, charge.SweepWidth);
        else Mark(HitArea.Circle(end.OnGround(), charge.SweepWidth.ToFloat() / 2));
        if (charge.Inner is MoveWithCircleStateData whirl)
            Mark(HitArea.Circle(at.Aim.OnGround(), (whirl.Radius + charge.SweepWidth / 2).ToFloat()));
        if (met is not { } contact)
        {
            if (charge.Inner != null) Add(charge.Inner.EndSetups, at with { From = end }, depth);
            return;
        }
        var there = at with { From = contact };
        Follow(charge.StateOnHit, there, depth + 1);
        Add(charge.HitSetups, there, depth);
    }

    /// <summary>Where a state has brought its mover when it ends.</summary>
    FVector EndOf(ActionStateData record, Stage at) => record switch
    {
        IAimedMove dash => AimPreview.EndOf(dash, level, state, hero, at.From, at.From + at.Way),
        ToAndFroMovementStateData run => at.From + at.Way * run.Distance,
        MoveStateData or TeleportStateData => at.Aim,
        _ => at.From,
    };

    static ActionStateData? NextOf(ActionStateData record) => record switch
    {
        CastStateData cast => cast.NextState,
        MoveStateData move => move.NextState,
        TeleportStateData jump => jump.NextState,
        ProjectileIdleStateData wait => wait.NextState,
        _ => null,
    };

    void Add(SkillSetupData[] setups, Stage at, int depth)
    {
        foreach (var setup in setups)
        {
            if (setup is Figure8SkillSetupData eight) AddEight(at, eight.FirstRadius, eight.SecondRadius);
            else if (AreaOf(setup, at) is { } area) Mark(area);
            foreach (var effect in setup.Effects) Add(effect, at, depth);
        }
    }

    void Add(SkillEffectData effect, Stage at, int depth)
    {
        if (effect is AngledProjectileEffectData { AngleRanges.Length: > 0 } volley) AddFan(volley, at);
        else if (effect is ProjectileEffectData thrown) Follow(thrown.State, at with { IsThrown = true }, depth + 1);
        else if (effect is ThrowToPointData { LandingSkill: { } landing }) Add([landing], at with { From = at.Aim }, depth);
        else if (effect is ObstacleEffectData wall) AddWay(at.Aim - at.Way * (wall.ScaleY / 2), at.Way, wall.ScaleY, wall.ScaleX);
    }

    /// <summary>Areas are measured from the hero; by then their middle may be somewhere else.</summary>
    HitArea? AreaOf(SkillSetupData setup, Stage at)
    {
        if (setup is CircleSkillSetupData { IsCentredOnCaster: true } circle && !circle.Targets.Has(TargetKind.Grid))
        {
            var centre = TargetQueries.LocalToWorld(at.From, at.Way, circle.Offset, circle.IsOffsetInWorld);
            return HitArea.Circle(centre.OnGround(), circle.GetRadius(level).ToFloat());
        }
        var moved = at.From - hero.Position.Start;
        // Whatever has a direction keeps it where it arrives; a circle lies right there.
        var aim = at.Aim == at.From && setup is not CircleSkillSetupData ? hero.Position.Start + at.Way : at.Aim - moved;
        var cause = new ActionContext { Command = command, TargetPosition = aim, SourceId = hero.Id, LevelIndex = level };
        return HitArea.Ahead(setup, hero, cause, state) is { } area
            ? area with { Origin = area.Origin + moved.OnGround() } : null;
    }

    /// <summary>What flies apart covers the ground between the outermost ways.</summary>
    void AddFan(AngledProjectileEffectData volley, Stage at)
    {
        FInt left = volley.AngleRanges[0].x, right = volley.AngleRanges[0].y;
        foreach (var range in volley.AngleRanges) (left, right) = (FInt.Min(left, range.x), FInt.Max(right, range.y));
        var reach = volley.HasRandomDistance ? volley.MaxAimDistance
            : volley.AimDistance != 0 ? volley.AimDistance
            : FVector.Distance(at.From, at.Aim);
        var middle = FVector.RotateDegrees(at.Way, (left + right) / 2);
        Mark(new(GroundForm.Fan, at.From.OnGround(), middle.OnGround(), reach.ToFloat(), (right - left).ToFloat(),
            volley.HasRandomDistance ? volley.AimDistance.ToFloat() : 0));
    }

    /// <summary>Two circles that touch; the first one begins where the hero stands.</summary>
    void AddEight(Stage at, uint first, uint second)
    {
        Mark(HitArea.Circle((at.From + at.Way * first).OnGround(), first));
        Mark(HitArea.Circle((at.From + at.Way * (2 * first + second)).OnGround(), second));
    }

    /// <summary>Blows that follow each other on the same ground are one area.</summary>
    void Mark(HitArea area)
    {
        if (!areas.Contains(area)) areas.Add(area);
    }

    void AddWay(FVector from, FVector way, FInt length, FInt breadth) =>
        Mark(new(GroundForm.Rectangle, from.OnGround(), way.OnGround(), length.ToFloat(), breadth.ToFloat()));
}
