namespace KelGameLogic.Tests;

public class CollisionTests
{
    static SkillSetupData[] HitWith(HitBoard board) =>
        [new SingleTargetSkillSetupData { Targets = TargetKind.CreepEnemy, Effects = board.Effect("hit") }];

    static DirectionMoveStateData Flight(uint duration = 1000) => new() { Speed = 20, Duration = duration };

    public static TheoryData<SelfCollideStateData, string> Shots => new()
    {
        { new() { StopsOnHit = true }, "2: hit c" },
        { new(), "2: hit c, 5: hit d, 8: hit e" },
        { new() { HitsRepeatedly = true }, "2: hit c, 3: hit c, 4: hit c, 5: hit d, 6: hit d, 7: hit d, 8: hit e, 9: hit e, 10: hit e" },
        { new() { CheckInterval = 200 }, "5: hit d, 9: hit e" },
    };

    [Theory, MemberData(nameof(Shots))]
    public void A_shot_meets_units_in_their_order(SelfCollideStateData kind, string hits)
    {
        var board = new HitBoard((0, 3), (0, 6), (0, 9));
        var shot = new SelfCollideStateData
        {
            Targets = TargetKind.CreepEnemy,
            Radius = FInt.FromParts(0, 750),
            Inner = Flight(),
            HitSetups = HitWith(board),
            StopsOnHit = kind.StopsOnHit,
            HitsRepeatedly = kind.HitsRepeatedly,
            CheckInterval = kind.CheckInterval,
        };
        Assert.Equal(hits, board.Shoot(shot, new(0, 15), 12));
    }
}
