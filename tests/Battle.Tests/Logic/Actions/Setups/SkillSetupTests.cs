namespace KelGameLogic.Tests;

public class SkillSetupTests
{
    const TargetKind Foes = TargetKind.CreepEnemy;

    /// <summary>c ahead, d behind it, e beside them.</summary>
    readonly HitBoard board = new((0, 2), (0, 4), (3, 3));

    [Theory]
    [InlineData(Foes, 5, false, "main c, own c, own d")]
    [InlineData(Foes, 5, true, "main c, own d")]
    [InlineData(Foes, 2, false, "main c, own c")]
    [InlineData(Foes, 2, true, "main c, event")]
    [InlineData(TargetKind.Hero, 5, false, "main h, own h")]
    [InlineData(TargetKind.Anywhere, 5, false, "own (0,0)")]
    public void ARectangleRunsFromItsSource(TargetKind targets, int range, bool excludesMain, string expected)
    {
        var square = new SquareSkillSetupData
        {
            Targets = targets,
            Width = 2,
            Range = range,
            Effects = board.Effect("own"),
            MainTargetEffects = board.Effect("main"),
            ExcludesMainTarget = excludesMain,
            FollowUps = [new LogicEventSetupData { Event = LogicEventType.OnGeneralTrigger }],
        };
        string hits = board.Hit(square, position: new FVector(0, 9));
        board.Battle.Step();
        foreach (var _ in board.Battle.State.Events(LogicEventType.OnGeneralTrigger)) hits += ", event";
        Assert.Equal(expected, hits);
    }

    [Theory]
    [InlineData(0, false, 0, 6)]
    [InlineData(4, false, 0, 4)]
    [InlineData(4, true, 6, 4)]
    public void ARectangleWithoutARangeReachesToTheAimedPosition(int range, bool isDetached, int start, int length)
    {
        var area = new SquareSkillSetupData { Range = range, IsDetached = isDetached }.GetArea(board['h'], new FVector(0, 6), 1);
        Assert.Equal(new RectangleArea(new FVector(0, start), FVector.Up, length), area);
    }

    [Fact]
    public void ARectangleAimedAtItsOwnPlaceLiesAhead()
    {
        board['h'].SetFacing(FVector.Left);
        board.Battle.Step();
        var area = new SquareSkillSetupData { Range = 3 }.GetArea(board['h'], FVector.Zero, 1);
        Assert.Equal(new RectangleArea(FVector.Zero, FVector.Left, 3), area);
    }

    [Theory]
    [InlineData(Foes, 'c', "own c")]
    [InlineData(Foes, 'b', "")]
    [InlineData(Foes | TargetKind.Self, 'b', "own h")]
    [InlineData(TargetKind.Hero, 'b', "own b")]
    [InlineData(TargetKind.Grid, ' ', "own (0,7)")]
    public void ASingleTargetThatDoesNotFitIsReplacedByTheSource(TargetKind targets, char target, string expected)
    {
        var single = new SingleTargetSkillSetupData { Targets = targets, Effects = board.Effect("own") };
        Assert.Equal(expected, board.Hit(single, target, new FVector(0, 7)));
    }

    [Fact]
    public void WhoDodgesAsABlowBeginsSeesItsMark()
    {
        TestModifierData.Add(board['c'], UnitStat.DodgeChance, FInt.One, 100);
        var mark = new IndicatorEffectData { Setup = new CircleSkillSetupData() };
        board.Hit(new SingleTargetSkillSetupData { Targets = TargetKind.Grid, Effects = [mark] }, 'c');
        board.Battle.Step();
        Assert.Single(board.Battle.State.Objects.ToArray().OfType<IndicatorEntityState>());
    }

    [Theory]
    [InlineData(StatusKind.Count, 0, "hurt, heal, shot", null)]
    [InlineData(StatusKind.Count, 100, "shot", HitResultKind.Dodgeable)]
    [InlineData(StatusKind.INVULNERABLE, 0, "heal, shot", HitResultKind.Invulnerable)]
    [InlineData(StatusKind.INVULNERABLE, 100, "shot", HitResultKind.Dodgeable)]
    [InlineData(StatusKind.NON_EXISTENT, 100, "", null)]
    public void ATargetAvoidsWhatItCan(StatusKind status, int dodgeChance, string expected, HitResultKind? result)
    {
        List<string> applied = [];
        void Write(string name, ActionContext context) => applied.Add(name);
        TestModifierData.Add(board['c'], UnitStat.DodgeChance, FInt.One, dodgeChance);
        if (status != StatusKind.Count) TestModifierData.Add(board['c'], status);
        var single = new Figure8SkillSetupData
        {
            Effects =
            [
                new HurtingNoteData { Name = "hurt", Write = Write },
                new NoteData { Name = "heal", Write = Write },
                new FlyingNoteData { Name = "shot", Write = Write },
            ],
        };
        board.Hit(single, out var started, 'c');
        Assert.Equal(expected, string.Join(", ", applied));
        Assert.Equal(result, started.Avoided.TryGet(board['c'].Id, out var noted) ? noted : null);
    }

    [Theory]
    [InlineData(50, true)]
    [InlineData(51, false)]
    public void ACasterWithHalfAChanceMissesAboveTheMiddle(int roll, bool hits)
    {
        TestModifierData.Add(board['h'], UnitStat.HitChance, FInt.Half);
        while (board['h'].HitRoll != roll) board.Battle.Step();
        var single = new SingleTargetSkillSetupData { Targets = Foes, Effects = board.Effect("own") };
        Assert.Equal(hits ? "own c" : "", board.Hit(single, 'c'));
    }

    [Theory]
    [InlineData('h', StatusKind.Count, true)]
    [InlineData('b', StatusKind.Count, true)]
    [InlineData('c', StatusKind.Count, false)]
    [InlineData('h', StatusKind.HYPNOTIZED, true)]
    [InlineData('b', StatusKind.HYPNOTIZED, false)]
    public void NobodyMissesWhatHeDoesForHisOwnSide(char target, StatusKind status, bool expected)
    {
        TestModifierData.Add(board['h'], UnitStat.HitChance, FInt.Zero);
        if (status != StatusKind.Count) TestModifierData.Add(board['h'], status);
        bool hits = false;
        var single = new SingleTargetSkillSetupData { Effects = [new NoteData { Name = "", Write = (_, _) => hits = true }] };
        single.ApplyEffects(board.Battle.State, board.Battle.ContextOf(board['h'].Id, board[target].Id));
        Assert.Equal(expected, hits);
    }

    /// <summary>Without areas that are turned: the table of sines makes garbage in code that isn't optimized.</summary>
    [Fact]
    public void HittingMakesNoGarbageOnceWarm()
    {
        SkillEffectData[] effects = [new NoteData { Name = "", Write = (_, _) => { } }];
        SkillSetupData[] setups =
        [
            new CircleSkillSetupData { Targets = Foes, Radius = 5, InnerRadius = 1, Effects = effects, InnerEffects = effects },
            new SingleTargetSkillSetupData { Targets = Foes, Effects = effects },
        ];
        TestModifierData.Add(board['d'], StatusKind.INVULNERABLE);
        var command = new PlayerActionData(board.Battle.Data, 1, board['h'].Id, 1, board['c'].Id, default, 1);
        long garbage = 0;
        for (int step = 0; step < 60; step++)
        {
            board.Battle.Step();
            var state = board.Battle.State;
            var context = new ActionContext(state, command);
            garbage = Garbage.Of(() =>
            {
                foreach (var setup in setups) setup.Start(state, context);
            });
        }
        Assert.Equal(0, garbage);
    }

    [Fact]
    public void DescriptionsFindTheirNumbersInTheTreeOfRecords()
    {
        var circle = new CircleSkillSetupData { DescriptionVariableIndex = 7, Radius = FInt.FromParts(2, 600) };
        var action = new ActionData
        {
            TargetGrid = new CastStateData { NextState = new CastStateData { EnterSetups = [circle] } },
            DescriptionVariables =
            [
                new(7, DescriptionVariableType.Radius),
                new(7, DescriptionVariableType.Speed),
                new(8, DescriptionVariableType.Radius),
                new(0, DescriptionVariableType.PhysicalDamageType),
            ],
        };
        Assert.Equal(["2.5", "", "", "<b><i>hit</i></b>"], action.DescribeVariables(0, key =>
            key == "#PHYSICALATTACK" ? "hit" : key)!);
        Assert.Null(new ActionData().DescribeVariables(0, key => key));
    }
}
