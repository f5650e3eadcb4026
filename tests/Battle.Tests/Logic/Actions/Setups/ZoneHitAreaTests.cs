namespace KelGameLogic.Tests;

public class ZoneHitAreaTests
{
    const TargetKind Foes = TargetKind.CreepEnemy;

    /// <summary>c ahead, d and e further away on both sides, f behind, g out of reach.</summary>
    readonly HitBoard board = new((0, 2), (1, 4), (-2, 4), (0, -3), (0, 9));

    [Theory]
    [InlineData(30, 0, false, false, "own c, own d")]
    [InlineData(90, 0, false, false, "own c, own d, own e")]
    [InlineData(90, 0, true, false, "main c from (0,5), own c, own d, own e")]
    [InlineData(90, 0, true, true, "main c from (0,5), own d, own e")]
    [InlineData(90, 2, false, false, "own c, own d, own e, inner c, outer d, outer e")]
    [InlineData(90, 2, true, true, "main c from (0,5), own d, own e, inner c, outer d, outer e")]
    [InlineData(90, 5, false, false, "own c, own d, own e, inner c, inner d, inner e")]
    public void AFanHitsByDistanceAndZone(int angle, int innerRadius, bool hasMain, bool excludesMain, string expected)
    {
        var fan = new FanSkillSetupData
        {
            Targets = Foes,
            Radius = 5,
            Angle = angle,
            InnerRadius = innerRadius,
            Effects = board.Effect("own"),
            MainTargetEffects = hasMain ? board.Effect("main") : null,
            ExcludesMainTarget = excludesMain,
            InnerEffects = board.Effect("inner"),
            OuterEffects = board.Effect("outer"),
        };
        Assert.Equal(expected, board.Hit(fan, position: new FVector(0, 5)));
    }

    [Theory]
    [InlineData(' ', 5, 0, 0, "")]
    [InlineData(' ', -2, 4, 0, "own e")]
    [InlineData(' ', 0, 0, 0, "own c")]
    [InlineData('f', 0, 0, 0, "own c")]
    [InlineData('f', 0, 0, 180, "own f")]
    public void AFanOpensToAPositionButForATargetAsItsSourceFaces(char target, int x, int y,
        int rotation, string expected)
    {
        var fan =
            new FanSkillSetupData { Targets = Foes, Radius = 5, Angle = 10, Rotation = rotation, Effects = board.Effect("own") };
        Assert.Equal(expected, board.Hit(fan, target, new FVector(x, y)));
    }

    [Theory]
    [InlineData(Foes, 3, "own c, own d, own e")]
    [InlineData(Foes | TargetKind.Grid, 3, "own (0,3), own c, own d, own e")]
    [InlineData(TargetKind.Anywhere | TargetKind.Grid, 3, "own (0,3), own (0,3)")]
    [InlineData(Foes, 6, "own d")]
    [InlineData(Foes, 15, "own h")]
    public void ACircleLiesAroundTheAimedPosition(TargetKind targets, int y, string expected)
    {
        var circle = new CircleSkillSetupData
        {
            Targets = targets,
            Radius = 2,
            Effects = board.Effect("own"),
            FollowUps = [new SingleTargetSkillSetupData { Targets = TargetKind.Self, Effects = board.Effect("own") }],
        };
        Assert.Equal(expected, board.Hit(circle, position: new FVector(0, y)));
    }

    [Fact]
    public void ACircleAroundItsCasterTellsItsCentre()
    {
        var circle = new CircleSkillSetupData
        {
            Targets = Foes,
            Radius = 2,
            IsCentredOnCaster = true,
            Offset = new FVector(0, 1),
            TellsCentre = true,
            Effects = board.Effect("own"),
            MainTargetEffects = board.Effect("main"),
        };
        Assert.Equal("main c from (0,1), own c from (0,1)", board.Hit(circle, 'g'));
    }

    [Theory]
    [InlineData(0, 2)]
    [InlineData(1, 3)]
    [InlineData(5, 3)]
    public void LevelsPastTheTableKeepItsLastRadius(int level, int radius) =>
        Assert.Equal(radius, new CircleSkillSetupData { Radius = 4, RadiusByLevel = new() { Values = [2, 3] } }.GetRadius(level));
}
