using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client.Tests;

/// <summary>The hero stands at the lower end of a field 14 wide and aims five units up.</summary>
public sealed class AimWalkTests : IDisposable
{
    readonly PlayedBattle battle = new();
    readonly CircleSkillSetupData around = new() { Targets = TargetKind.CreepEnemy, Radius = 2, IsCentredOnCaster = true };
    readonly CircleSkillSetupData burst = new() { Targets = TargetKind.CreepEnemy, Radius = 3 };

    public void Dispose() => battle.Dispose();

    [Fact]
    public void ALeapIsShownWhereItLands() =>
        AssertAreas(new MoveWithFixTimeStateData { Duration = 500, EndSetups = [around] }, HitArea.Circle(Ahead(5), 2));

    [Fact]
    public void WhatIsThrownIsShownWhereItLands() =>
        AssertAreas(
            new CastStateData
            {
                EndSetups =
                [
                    new SingleTargetSkillSetupData
                    {
                        Targets = TargetKind.Grid,
                        Effects = [new ProjectileEffectData
                        {
                            State = new MoveWithSpeedStateData { Speed = 5, EndSetups = [around, burst] },
                        }],
                    },
                ],
            },
            HitArea.Circle(Ahead(5), 2), HitArea.Circle(Ahead(5), 3));

    [Fact]
    public void FoesWhoAreThrownAreShownWhereTheyLand() =>
        AssertAreas(
            new CastStateData
            {
                EndSetups =
                [
                    around,
                    new SingleTargetSkillSetupData
                    {
                        Targets = TargetKind.Grid,
                        Effects = [new ThrowToPointData { LandingSkill = burst }],
                    },
                ],
            },
            HitArea.Circle(Ahead(0), 2), HitArea.Circle(Ahead(5), 3));

    [Fact]
    public void ATrapShowsWhereItBurstsToo() =>
        AssertAreas(new OvertimeCollideStateData { Radius = 1, HitSetups = [burst] },
            HitArea.Circle(Ahead(5), 1), HitArea.Circle(Ahead(5), 3));

    [Fact]
    public void ARunToAndFroShowsAllOfItsWay() =>
        AssertAreas(
            new SelfCollideStateData { Radius = 1, Inner = new ToAndFroMovementStateData { Distance = 4 } },
            new HitArea(GroundForm.Rectangle, Ahead(0), Vector3.UnitZ, 4, 2));

    [Fact]
    public void AWaveIsShownWithTheDepthOfItsFront()
    {
        AssertAreas(new SelfCollideWithoutObjectStateData { Radius = 1, Range = 4, Duration = 500 },
            new HitArea(GroundForm.Rectangle, Ahead(-1), Vector3.UnitZ, 6, 2));
        AssertAreas(new SelfCollideWithoutObjectRectStateData { FrontWidth = 2, Length = 1, Range = 4, Duration = 500 },
            new HitArea(GroundForm.Rectangle, Ahead(0), Vector3.UnitZ, 5, 2));
    }

    [Fact]
    public void AChargeShowsItsWayAndABlowAfterItsCast()
    {
        var charge = new SelfCollideStateData
        {
            Radius = 1,
            Targets = TargetKind.CreepEnemy,
            Inner = new MoveWithAccelerationStateData { Distance = 4 },
        };
        AssertAreas(new CastStateData { EnterSetups = [around], NextState = charge },
            HitArea.Circle(Ahead(0), 2), new(GroundForm.Rectangle, Ahead(0), Vector3.UnitZ, 4, 2));
    }

    /// <summary>A wall lies 5.6 before the hero.</summary>
    [Theory]
    [InlineData(CollisionFlags.None, 5)]
    [InlineData(CollisionFlags.Grid, 9)]
    public void AChargeEndsAtAWallUnlessItPassesThroughThem(CollisionFlags flags, float length) =>
        AssertAreas(
            new SelfCollideStateData
            {
                Radius = 1,
                Targets = TargetKind.CreepEnemy,
                Inner = new MoveWithAccelerationStateData { Distance = 9, CollisionFlags = flags },
            },
            new HitArea(GroundForm.Rectangle, Ahead(0), Vector3.UnitZ, length, 2));

    /// <summary>However he aims, a hero runs along it.</summary>
    [Fact]
    public void BesideAWallAChargeShowsItsWayAlongIt()
    {
        battle.Hero.Position.Set(new(-2, -5));
        var charge = ChargeOf(new MoveWithAccelerationStateData { Distance = 4 });
        Assert.InRange(Assert.Single(Walk(charge, new(3, 3))).Direction.X, 0.99f, 1);
    }

    /// <summary>Aimed outwards there, heroes run along it.</summary>
    [Fact]
    public void AtTheBorderADashShowsItsWayAlongIt()
    {
        battle.Hero.Position.Set(new((FInt)13 / 2, 0));
        AssertOutwards(new MoveWithAccelerationStateData { Distance = 4 },
            new HitArea(GroundForm.Rectangle, Ahead(0), Vector3.UnitZ, 4, 2));
        AssertOutwards(new Figure8MovementStateData { FirstRadius = 1, SecondRadius = 2 },
            HitArea.Circle(Ahead(1), 1), HitArea.Circle(Ahead(4), 2));

        void AssertOutwards(ActionStateData run, params HitArea[] expected) =>
            Assert.Equal(expected.Select(Rounded), Walk(ChargeOf(run), new(5, 5)).Select(Rounded));
    }

    [Fact]
    public void AtTheBorderNothingThatIsThrownOutwardsTurns()
    {
        battle.Hero.Position.Set(new((FInt)13 / 2, 0));
        var arrow = new ProjectileEffectData { State = ChargeOf(new DirectionMoveStateData { Speed = 20, Duration = 500 }) };
        var shot = new CastStateData { EndSetups = [new SingleTargetSkillSetupData { Targets = TargetKind.Grid, Effects = [arrow] }] };
        Assert.Equal(HitArea.Circle(Ahead(0), 1), Assert.Single(Walk(shot, new(5, 5))));
    }

    static SelfCollideStateData ChargeOf(ActionStateData run) =>
        new() { Radius = 1, Targets = TargetKind.CreepEnemy, Inner = run };

    [Fact]
    public void AnActionWithoutAnAreaShowsWhereItGoes()
    {
        var areas = Walk(new CastStateData());
        Assert.Equal(Ahead(5), Assert.Single(areas).Origin);
    }

    void AssertAreas(ActionStateData record, params HitArea[] expected) =>
        Assert.Equal(expected.Select(Rounded), Walk(record).Select(Rounded));

    List<HitArea> Walk(ActionStateData record, FVector? way = null)
    {
        var areas = new List<HitArea>();
        var hero = battle.Hero;
        new AimWalk(battle.Client.CurrentGameState!, hero, PlayerActionData.Empty, areas)
            .Follow(record, hero.Position.Start + (way ?? new(0, 5)), null);
        return areas;
    }

    Vector3 Ahead(float distance) => battle.Hero.Position.Start.OnGround() + new Vector3(0, 0, distance);

    /// <summary>Directions are computed in steps of 1/4096.</summary>
    static (GroundForm, int, int, int, int) Rounded(HitArea area) =>
        (area.Form, Round(area.Origin.X), Round(area.Origin.Z), Round(area.Reach), Round(area.Breadth));

    static int Round(float value) => (int)MathF.Round(value * 10);
}
