namespace KelGameLogic.Tests;

public class UnitStatusTests
{
    readonly TestBattle battle = new();
    readonly uint id;

    public UnitStatusTests()
    {
        id = battle.AddCreep(FVector.Zero);
        battle.Start();
    }

    UnitState Unit => battle.State.Find<UnitState>(id)!;

    /// <summary>The step is over, so the effect has its first turn at once.</summary>
    void Add(StatusKind kind, int steps = 2, StatusKind? passesOnTo = null, uint source = 0) =>
        Unit.AddStatus(battle.State, kind, Mark.Create(Unit, steps, passesOnTo), source);

    [Fact]
    public void AStatusCountsAtOnceAndUntilItsLastStepIsOver()
    {
        Add(StatusKind.CHILL, steps: 2);
        Assert.True(Unit.HasStatus(StatusKind.CHILL));
        battle.Step();
        Assert.True(Unit.HasStatus(StatusKind.CHILL));
        battle.Step();
        Assert.False(Unit.HasStatus(StatusKind.CHILL));
    }

    [Fact]
    public void StacksCountFromTheNextStepOn()
    {
        Add(StatusKind.CHILL, steps: 9);
        Assert.Equal(0, Unit.GetStackCount(StatusKind.CHILL));
        battle.Step();
        Assert.Equal(3, Unit.GetStackCount(StatusKind.CHILL));
    }

    [Theory]
    [InlineData(StatusKind.MOMENTUM)]
    [InlineData(StatusKind.CHILL)]
    [InlineData(StatusKind.SILENCE)]
    public void AnEffectAddedByAnotherOneAdvancesInTheSameStep(StatusKind next)
    {
        Add(StatusKind.CHILL, steps: 2, passesOnTo: next);
        battle.Step();
        Assert.Equal(1, ((Mark)Unit.GetStatus(next)!.Items.Span[^1]).Advances);
    }

    [Fact]
    public void ClearingTheTauntForgetsWhoTaunted()
    {
        Add(StatusKind.TAUNTED, source: 12);
        Assert.Equal(12u, Unit.TaunterId);
        Unit.ClearStatus(StatusKind.TAUNTED);
        Assert.Equal((0u, false), (Unit.TaunterId, Unit.HasStatus(StatusKind.TAUNTED)));
    }

    [Fact]
    public void ClearingDebuffsLeavesBuffs()
    {
        Add(StatusKind.CHILL, steps: 9);
        Unit.AddStatus(battle.State, StatusKind.SILENCE, Mark.Create(Unit, 9, null, isDebuff: true), 0);
        Unit.ClearDebuffs();
        battle.Step(2);
        Assert.Equal((true, false), (Unit.HasStatus(StatusKind.CHILL), Unit.HasStatus(StatusKind.SILENCE)));
    }
}

/// <summary>An effect that only lasts, and then leaves another one behind.</summary>
sealed partial class Mark : EffectInstance, IStackedEffect
{
    sealed class Record : SkillEffectData;

    int steps;
    StatusKind? passesOnTo;

    public int Advances { get; private set; }

    public int StackCount => 3;

    public void ChangeCap(GameState state, uint? cap) { }

    public static Mark Create(UnitState unit, int steps, StatusKind? passesOnTo, bool isDebuff = false)
    {
        var mark = new Mark { steps = steps, passesOnTo = passesOnTo };
        var data = new Record { IsBuff = !isDebuff, IsDebuff = isDebuff, AllowDuplicate = true };
        mark.Init(unit.Entity, new ActionContext { Command = PlayerActionData.Empty }, data, unit.Entity.Logic.CurrentStep);
        return mark;
    }

    public override void Next(GameState state)
    {
        Advances++;
        if (--steps > 0) return;
        Ended = true;
        var unit = state.Find<UnitState>(Owner.Id)!;
        if (passesOnTo is { } kind) unit.AddStatus(state, kind, Create(unit, 5, null), 0);
    }
}
