namespace KelGameLogic.Tests;

public class HeroActionsTests
{
    const uint Move = 1, Dodge = 2, Skill = 3, Gear = 4, Passive = 5, Other = 6;

    static HeroState Hero()
    {
        var battle = new TestBattle();
        for (uint id = Move; id <= Other; id++) battle.Put(new ActionData { ActionId = id });
        battle.Put(new HeroMstData { Id = 201, MoveActionId = Move, DodgeActionId = Dodge, PassiveActionId = Passive });
        uint hero = battle.AddHero(201, [new(Skill, 4)], [new(Gear, 2), new(Skill, 7)]);
        return battle.Start().State.Find<HeroState>(hero)!;
    }

    [Theory]
    [InlineData(Move, true, 0)]
    [InlineData(Dodge, true, 0)]
    [InlineData(Skill, true, 3)]
    [InlineData(Gear, false, 1)]
    [InlineData(Passive, false, 0)]
    [InlineData(Other, false, 0)]
    public void AHeroUsesItsSkillsAndKnowsTheLevelsOfAllItHasLearned(uint action, bool usable, int levelIndex)
    {
        var hero = Hero();
        Assert.Equal((usable, levelIndex), (hero.CanUseAction(action), hero.GetActionLevelIndex(action)));
    }
}
