namespace KelGameLogic.Tests;

public class CrowdTests
{
    readonly TestBattle battle = new();

    FVector PositionOf(uint id) => battle.State.Find(id)!.Position.End;

    FInt DistanceOf(uint a, uint b) => (PositionOf(a) - PositionOf(b)).Length;

    uint AddCreep(FVector position, uint mass = 14, bool avoids = true)
    {
        uint creepId = 600 + mass;
        battle.Put(
            new CreepMstData { Id = creepId, CollisionRadius = FInt.Half, Mass = mass, Hp = 100, DisableAvoidance = !avoids });
        return battle.AddCreep(position, creepId);
    }

    [Theory]
    [InlineData(14, 14, true, true)]
    [InlineData(14, 20, true, false)]
    [InlineData(20, 14, false, true)]
    [InlineData(14, 10_000, true, false)]
    [InlineData(10_000, 10_000, false, false)]
    public void OfTwoOverlappingUnitsTheLighterOneGivesWay(uint massLeft, uint massRight, bool leftMoves, bool rightMoves)
    {
        uint left = AddCreep(new(0, 0), massLeft), right = AddCreep(new(FInt.Half, 0), massRight);
        battle.Start();
        battle.Step(5);
        Assert.Equal((leftMoves, rightMoves), (PositionOf(left).x < 0, PositionOf(right).x > FInt.Half));
        if (leftMoves || rightMoves) Assert.True(DistanceOf(left, right) >= 1 - FInt.FromRaw(8));
    }

    [Fact]
    public void UnitsOnTheSameSpotSeparate()
    {
        uint a = AddCreep(new(3, 3)), b = AddCreep(new(3, 3));
        battle.Start();
        battle.Step(3);
        Assert.True(DistanceOf(a, b) >= 1 - FInt.FromRaw(8));
    }

    [Fact]
    public void AUnitThatPassesThroughOthersIsNeitherPushedNorPushes()
    {
        uint a = AddCreep(new(0, 0)), b = AddCreep(new(FInt.Half, 0));
        battle.Start();
        battle.State.Find<UnitState>(a)!.CollisionOverride.SetOverride(CollisionFlags.Models, battle.Tag, 10);
        battle.Step(10);
        Assert.Equal(FInt.Half, DistanceOf(a, b));
        battle.Step(5);
        Assert.NotEqual(FInt.Half, DistanceOf(a, b));
    }

    [Fact]
    public void TheBorderAndWallsHoldUnitsBack()
    {
        battle.PutWall();
        uint beforeWall = AddCreep(new(0, 0)), ghost = AddCreep(new(0, 2)), toBorder = AddCreep(new(-15, 0));
        battle.Start();
        Walk.Start(battle, beforeWall, new(4, 0));
        Walk.Start(battle, ghost, new(4, 0));
        Walk.Start(battle, toBorder, new(-4, 0));
        for (int i = 0; i < 60; i++)
        {
            battle.State.Find<UnitState>(ghost)!.CollisionOverride.SetOverride(CollisionFlags.Grid, battle.Tag, 2);
            battle.Step();
        }
        Assert.InRange(PositionOf(beforeWall).x.ToDouble(), 3, 4);
        Assert.True(PositionOf(ghost).x > 10);
        Assert.Equal(FInt.Half - 20, PositionOf(toBorder).x);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WalkingCreepsMakeWayForEachOther(bool avoids)
    {
        uint a = AddCreep(new(-4, 0), avoids: avoids), b = AddCreep(new(4, FInt.FromParts(0, 100)), avoids: avoids);
        battle.Start();
        Walk.Start(battle, a, new(3, 0));
        Walk.Start(battle, b, new(-3, 0));
        FInt nearest = 100;
        for (int i = 0; i < 60; i++)
        {
            // Without pushes only avoidance keeps them apart.
            foreach (uint id in (uint[])[a, b])
                battle.State.Find<UnitState>(id)!.CollisionOverride.SetOverride(CollisionFlags.Models, battle.Tag, 2);
            battle.Step();
            nearest = FInt.Min(nearest, DistanceOf(a, b));
        }
        Assert.True(PositionOf(a).x > 3);
        Assert.Equal(avoids, nearest > FInt.FromParts(0, 900));
    }
}
