namespace KelGameLogic.Tests;

public class RicochetTests
{
    static SkillSetupData[] HitWith(HitBoard board) =>
        [new SingleTargetSkillSetupData { Targets = TargetKind.CreepEnemy, Effects = board.Effect("hit") }];

    static string Letters(string hits) =>
        string.Concat(hits.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(hit => hit[^1]));

    public static TheoryData<BounceChoice, int, string> Choices => new()
    {
        { BounceChoice.Nearest, 5, "cdcdc" },
        { BounceChoice.LeastHit, 6, "cdecde" },
        { BounceChoice.LeastHit, 0, "" },
        { (BounceChoice)7, 3, "" },
    };

    [Theory, MemberData(nameof(Choices))]
    public void ARicochetChoosesTheNextCreep(BounceChoice choice, int bounces, string hits)
    {
        var board = new HitBoard((0, 3), (2, 4), (-1, 6));
        var state = new RicochetStateData
        {
            Speed = 20,
            MaxBounces = (uint)bounces,
            BounceRange = 5,
            TargetChoice = choice,
            EndSetups = HitWith(board),
        };
        Assert.Equal(hits, Letters(board.Shoot(state, new(0, 3), 60)));
        Assert.Null(board.Battle.State.Find(104));
    }

    [Fact]
    public void ARicochetPassesByItsFriends()
    {
        var board = new HitBoard((0, 3), (2, 4), (-1, 6));
        board['d'].TeamId = 1;
        var state = new RicochetStateData { Speed = 20, MaxBounces = 5, BounceRange = 5, EndSetups = HitWith(board) };
        Assert.Equal("cecec", Letters(board.Shoot(state, new(0, 3), 60)));
    }

    [Theory]
    [InlineData(1, "hit c, last c")]
    [InlineData(2, "hit c, hit d")]
    public void OnlyASingleBounceHasItsOwnSetUp(int bounces, string hits)
    {
        var board = new HitBoard((0, 3), (2, 4));
        var last = new SingleTargetSkillSetupData { Targets = TargetKind.CreepEnemy, Effects = board.Effect("last") };
        var state = new RicochetStateData
        {
            Speed = 20,
            MaxBounces = (uint)bounces,
            BounceRange = 5,
            SingleBounceSetup = last,
            EndSetups = HitWith(board),
        };
        string found = board.Shoot(state, new(0, 3), 60);
        Assert.Equal(hits, string.Join(", ", found.Split(", ").Select(hit => hit.Split(": ")[1].Split(" from")[0])));
    }

    [Fact]
    public void AUniqueRicochetHitsEachCreepOnceAndIsCaught()
    {
        var board = new HitBoard((0, 3), (2, 4), (-1, 6));
        var caught = new SingleTargetSkillSetupData { Targets = TargetKind.Hero, Effects = board.Effect("caught") };
        var state = new UniqueRicochetData
        {
            Speed = 20,
            ReturnSpeed = 40,
            MaxBounces = 5,
            BounceRange = 5,
            EndSetups = HitWith(board),
            ReturnSetup = caught,
            NextState = new CastStateData { Duration = 1000 },
        };
        string hits = board.Shoot(state, new(0, 3), 18);
        Assert.Equal("cdeh", Letters(hits));
        Assert.IsType<CastState>(board['h'].Running);
    }
}
