using static KelGameLogic.TargetKind;
using static KelGameLogic.TargetPriority;

namespace KelGameLogic.Tests;

public class TargetingTests
{
    const uint Graph = 1, Owner = 101, Near = 102, Far = 103, Friend = 104, Hidden = 105, Nobody = 0;

    readonly TestBattle battle = new();

    AIInstance Ai => battle.State.Find<UnitState>(Owner)!.Ai!;
    UnitState Unit(uint id) => battle.State.Find<UnitState>(id)!;

    /// <summary>
    /// Foes with 200 and 100 HP stand 2 and 4 before the owner, a friend behind it, and a hidden foe with 300 HP next to it.
    /// </summary>
    void Run(params AINodeData[] flow)
    {
        battle.PutGraph(Graph, flow);
        battle.AddCreep(FVector.Zero, ai: Graph);
        battle.AddCreep(new(0, 2), team: 1);
        battle.AddCreep(new(0, 4), team: 1);
        battle.AddCreep(new(0, -3));
        battle.AddCreep(new(FInt.Half, 0), team: 1);
        battle.Start();
        Unit(Near).Hp.CurrentHP = 200;
        Unit(Far).Hp.CurrentHP = 100;
        Unit(Hidden).AddStatus(battle.State, StatusKind.UNTARGETABLE, Mark.Create(Unit(Hidden), 99, null), 0);
        Unit(Far).AddStatus(battle.State, StatusKind.CHILL, Mark.Create(Unit(Far), 99, null), 0);
        foreach (uint id in (uint[])[Owner, Near, Far, Friend, Hidden])
            Unit(id).CollisionOverride.SetOverride(CollisionFlags.Models, battle.Tag, 99);
    }

    [Theory]
    [InlineData(Nearest, CreepEnemy, 9, 0, Near)]
    [InlineData(Nearest, CreepEnemy, 9, 3, Far)]
    [InlineData(Nearest, CreepEnemy, 1, 0, Nobody)]
    [InlineData(Farthest, CreepEnemy, 9, 0, Far)]
    [InlineData(Farthest, CreepFriend, 9, 0, Friend)]
    [InlineData(Nearest, CreepFriend, 9, 0, Owner)]
    [InlineData(LowestHp, CreepEnemy, 9, 0, Far)]
    [InlineData(HighestHp, CreepEnemy, 9, 0, Nobody)]
    [InlineData(HighestHp, CreepEnemy, 9, 1, Near)]
    [InlineData(NearestWithStatus, CreepEnemy, 9, 0, Far)]
    [InlineData(KeepCurrent, CreepEnemy, 1, 0, Far)]
    [InlineData((TargetPriority)7, CreepEnemy, 9, 0, Nobody)]
    public void ASearchChoosesByItsPriority(TargetPriority priority, TargetKind kinds, int range,
        int deadZone, uint expected)
    {
        Run(new TargetingClosetData
        {
            Id = 1,
            Priority = priority,
            Kinds = kinds,
            Range = range,
            DeadZone = deadZone,
            Status = StatusKind.CHILL,
        });
        Ai.SetTarget(priority == KeepCurrent ? Far : 0, default);
        battle.Step();
        Assert.Equal((expected != Nobody, expected), (Ai.IsTargetSet, Ai.TargetID));
    }

    [Fact]
    public void ARandomDistanceReachesEverybodyInTime()
    {
        Run(new TargetingClosetData { Id = 1, Priority = RandomDistance, Kinds = CreepEnemy, Range = 9 });
        var found = new HashSet<uint>();
        for (int i = 0; i < 40; i++)
        {
            battle.Step();
            found.Add(Ai.TargetID);
        }
        Assert.Equal([Near, Far], found.Order());
    }

    [Fact]
    public void TheTaunterIsTheTargetEvenOutOfReach()
    {
        Run(new TargetingClosetData { Id = 1, Kinds = CreepFriend, Range = 1 });
        Unit(Owner).AddStatus(battle.State, StatusKind.TAUNTED, Mark.Create(Unit(Owner), 9, null), Far);
        battle.Step();
        Assert.Equal(Far, Ai.TargetID);
    }

    [Fact]
    public void TheGraphGoesOnElsewhereWhenNobodyIsFound()
    {
        Run(new TargetingClosetData { Id = 1, Kinds = Hero, Range = 9, NextNodeId = 3, NotFoundNodeId = 2 },
            new TargetPositionData { Id = 2, Position = new(30, 0) }, new TargetPositionData { Id = 3 });
        battle.Step();
        Assert.Equal((true, new FVector(FInt.FromParts(19, 500), 0)), (Ai.IsTargetSet, Ai.TargetPos));
    }

    [Fact]
    public void ASearchCanKeepThePlaceInsteadOfTheUnit()
    {
        Run(new TargetingClosetData { Id = 1, Kinds = CreepEnemy, Range = 9, KeepsPosition = true });
        battle.Step();
        Assert.Equal((0u, new FVector(0, 2)), (Ai.TargetID, Ai.TargetPos));
    }

    [Theory]
    [InlineData(true, false, 0, 0, -2)]
    [InlineData(false, true, 0, 2, 0)]
    [InlineData(true, true, 0, 2, -2)]
    [InlineData(true, true, 100, -2, -2)]
    [InlineData(false, false, 0, 0, 0)]
    public void RetreatLeadsAwayFromTheTargetOrAside(bool away, bool aside, int turnChance, int x, int y)
    {
        Run(new TargetMoveAwayPointData
        {
            Id = 1,
            Distance = 2,
            MovesAway = away,
            MovesAside = aside,
            TurnChance = turnChance,
            MayTurnAside = true,
        });
        Ai.SetTarget(Near, default);
        battle.Step();
        Assert.Equal((0u, new FVector(x, y)), (Ai.TargetID, Ai.TargetPos));
    }

    [Fact]
    public void RandomPlacesLieWithinTheField()
    {
        Run(new TargetRandPositionData { Id = 1 });
        var seen = new HashSet<FVector>();
        for (int i = 0; i < 50; i++)
        {
            battle.Step();
            Assert.True(battle.State.Mission.Map.IsInsideMap(Ai.TargetPos, 1));
            seen.Add(Ai.TargetPos);
        }
        Assert.True(seen.Count > 40);
    }
}
