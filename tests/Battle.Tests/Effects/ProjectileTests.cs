namespace KelGameLogic.Tests;

public class ProjectileTests
{
    readonly TestBattle battle = new();
    readonly uint hero, creep;

    public ProjectileTests()
    {
        hero = battle.AddHero(FVector.Zero);
        creep = battle.AddCreep(new FVector(0, 12));
        battle.Start();
    }

    /// <summary>Stays in the air, so that the test can look at it.</summary>
    static readonly ActionStateData Hover = new OvertimeCollideStateData { Duration = 10_000 };

    ProjectileState[] Fire(ProjectileEffectData data, uint target = 0, FVector aim = default)
    {
        var command = new PlayerActionData(battle.Data, 0, hero, 1, target, aim, battle.Tag);
        data.Apply(battle.State, new(battle.State, command));
        battle.Step();
        return [.. battle.State.Objects.ToArray().OfType<ProjectileState>()];
    }

    static ref ActionContext ContextOf(ProjectileState projectile) => ref ((ActionStateInstance)projectile.Running!).Context;

    [Theory]
    [InlineData(0, 1, "1,2")]
    [InlineData(1, 0, "2,-1")]
    public void AProjectileStartsBesideItsShooter(int x, int y, string place)
    {
        battle.State.Find(hero)!.SetFacing(new(x, y));
        battle.Step();
        Assert.Equal(place, MoveTrack.Text(Fire(new() { State = Hover, SpawnOffset = new(1, 2) }, creep)[0].Position.End));
    }

    [Fact]
    public void AProjectileFliesAheadToAPointRightBeforeItsShooter()
    {
        var flight = new DirectionMoveStateData { Speed = 20, Duration = 1000 };
        Fire(new() { State = flight, SpawnOffset = new(0, 2) }, aim: new(0, 1));
        battle.Step(5);
        Assert.True(battle.State.Objects.ToArray().OfType<ProjectileState>().Single().Position.End.y > 2);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AProjectileKnowsItsTargetOrOnlyItsPlace(bool ignoresTarget)
    {
        var projectile = Fire(new() { State = Hover, IgnoresTargetObject = ignoresTarget }, creep)[0];
        Assert.Equal(ignoresTarget ? 0 : creep, ContextOf(projectile).TargetId);
        Assert.Equal(new FVector(0, 12), ContextOf(projectile).TargetPosition);
        Assert.Equal(projectile.Id, ContextOf(projectile).SourceId);
        Assert.Equal(hero, projectile.ShooterId);
    }

    [Fact]
    public void AProjectileKeepsTheAttackOfItsShot()
    {
        var projectile = Fire(new() { State = Hover }, creep)[0];
        var before = projectile.GetAttackData(battle.State);
        TestModifierData.Add(battle.State.Find<UnitState>(hero)!, UnitStat.PhysicAtk, 1, 50);
        battle.Step(3);
        projectile = battle.State.Find<ProjectileState>(projectile.Id)!;
        Assert.Equal((before, 3u), (projectile.GetAttackData(battle.State), projectile.Age));
        Assert.Equal(50, battle.State.Find<UnitState>(hero)!.GetAttackData(battle.State).PhysicAttack - before.PhysicAttack);
    }

    [Fact]
    public void TheDeadFireNothing()
    {
        battle.State.Find<UnitState>(hero)!.TakeDamage(battle.State, 5000, battle.ContextOf(creep, hero));
        battle.Step();
        Assert.Empty(Fire(new() { State = Hover }, creep));
    }

    static FVector[] Ranges(params (int From, int To)[] ranges) => [.. ranges.Select(range => new FVector(range.From, range.To))];

    public static TheoryData<int, FVector[], int[]> Fans => new()
    {
        { 3, Ranges((-30, 30)), [-30, 0, 30] },
        { 1, Ranges((-30, 10)), [-10] },
        { 2, [], [0, 0] },
        { 0, Ranges((-30, 30)), [] },
    };

    int[] AnglesOf(IEnumerable<ProjectileState> projectiles) => [.. projectiles.Select(projectile =>
    {
        var way = ContextOf(projectile).TargetPosition;
        return (int)Math.Round(Math.Atan2(-way.x.ToDouble(), way.y.ToDouble()) * 180 / Math.PI);
    })];

    [Theory, MemberData(nameof(Fans))]
    public void AFanSpreadsEvenly(int count, FVector[] ranges, int[] angles)
    {
        var fan = Fire(
            new AngledProjectileEffectData { State = Hover, Count = (uint)count, AngleRanges = ranges, AimDistance = 5 }, creep);
        Assert.Equal(angles, AnglesOf(fan));
        Assert.All(fan, projectile => Assert.Equal(5, ContextOf(projectile).TargetPosition.Length.ToDouble(), 0.05));
    }

    [Fact]
    public void ChanceTakesAnAngleFromEachRangeInTurn()
    {
        for (int i = 0; i < 20; i++)
        {
            var data = new AngledProjectileEffectData
            {
                State = new ProjectileIdleStateData(),
                Count = 4,
                AngleRanges = Ranges((0, 10), (20, 30)),
                HasRandomAngles = true,
                AimDistance = 3,
                MaxAimDistance = 6,
                HasRandomDistance = true,
            };
            var fan = Fire(data, creep);
            int[] angles = AnglesOf(fan);
            Assert.All(angles, angle => Assert.True(angle is >= 0 and <= 10 or >= 20 and <= 30));
            Assert.NotEqual(angles[0] < 15, angles[1] < 15);
            Assert.NotEqual(angles[2] < 15, angles[3] < 15);
            Assert.All(fan, projectile => Assert.InRange(ContextOf(projectile).TargetPosition.Length.ToDouble(), 2.95, 5.05));
        }
    }
}
