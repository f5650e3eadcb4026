namespace KelGameLogic.Tests;

public class WrappingActionStateTests
{
    const uint Skill = 1;

    readonly TestBattle battle = new();
    readonly uint hero;

    public WrappingActionStateTests() => hero = battle.AddHero(skills: [new(Skill, 1)]);

    StateInstance Running => battle.State.Find(hero)!.Running!;

    void Start(WrapperData data)
    {
        battle.Put(new ActionData { ActionId = Skill, TargetGrid = data });
        battle.Start();
        battle.Command(hero, Skill, position: new FVector(1, 0));
        battle.Step(2);
    }

    static CastStateData Cast(uint duration) => new() { StateType = ObjectStateType.UNBREAKABLE_CASTING, Duration = duration };

    [Fact]
    public void TheInnerStateGoesOnAndSpeaksForTheWrapper()
    {
        Start(new() { Inner = Cast(200), EndsWithInner = true });
        var wrapper = Assert.IsType<Wrapper>(Running);
        uint start = wrapper.Inner!.StartStep;
        Assert.Equal(ObjectStateType.UNBREAKABLE_CASTING, wrapper.Type);
        Assert.False(wrapper.CanBeReplacedBy(new Wrapper { Type = ObjectStateType.UNBREAKABLE_CASTING }));

        battle.Step(2);
        Assert.Equal(start, ((Wrapper)Running).Inner!.StartStep);
        battle.Step();
        Assert.IsType<UnitIdleState>(Running);
    }

    [Fact]
    public void AWrapperCanOutliveItsInnerState()
    {
        Start(new() { Inner = Cast(100) });
        uint first = ((Wrapper)Running).Inner!.StartStep;
        battle.Step(6);
        Assert.True(((Wrapper)Running).Inner!.StartStep >= first + 4);
    }

    [Fact]
    public void WrappersNestAndShowWhatIsInside()
    {
        Start(new() { Inner = new WrapperData { Inner = Cast(1000), EndsWithInner = true }, EndsWithInner = true });
        Assert.Matches("\"innerState\":{.*\"innerState\":{.*\"type\":\"CastState\"", DumpWriter.ToJson(Running));
    }
}

sealed class WrapperData : ActionStateData<Wrapper>
{
    public required ActionStateData Inner { get; init; }
    public bool EndsWithInner { get; init; }
}

sealed partial class Wrapper : WrappingActionState
{
    public override StateInstance? Next(GameState state)
    {
        Enter(state);
        var data = (WrapperData)Data;
        return StepInner(data.Inner, state, rewrap: true, data.EndsWithInner);
    }
}
