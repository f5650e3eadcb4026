namespace KelGameLogic.Tests;

public sealed class TargetRulesTests
{
    /// <summary>Asked by a hero of team 1 about itself, another hero, a creep of its own team and one of team 2.</summary>
    [Theory]
    [InlineData(TargetKind.Empty, "")]
    [InlineData(TargetKind.Self, "self")]
    [InlineData(TargetKind.Hero, "self hero")]
    [InlineData(TargetKind.CreepFriend, "friend")]
    [InlineData(TargetKind.CreepEnemy, "foe")]
    [InlineData(TargetKind.Grid, "foe")]
    [InlineData(TargetKind.CreepFriend | TargetKind.Self, "self friend")]
    [InlineData(TargetKind.Anywhere, "self hero friend foe")]
    public void KindsAreSeenFromWhoAsks(TargetKind kinds, string accepted)
    {
        TestBattle battle = new();
        (string Name, uint Id)[] units =
        [
            ("self", battle.AddHero()), ("hero", battle.AddHero()),
            ("friend", battle.AddCreep(new(5, 5), team: 1)), ("foe", battle.AddCreep(new(-5, 5))),
        ];
        GameState state = battle.Start().State;
        EntityState self = state.Find(units[0].Id)!;
        Assert.Equal(accepted, string.Join(' ', units
            .Where(unit => TargetRules.MatchesRelation(self, state.Find(unit.Id), kinds, self)).Select(unit => unit.Name)));
        Assert.False(TargetRules.MatchesRelation(self, null, kinds, self));
    }

    [Theory]
    [InlineData(3, 4, 4)]
    [InlineData(-3, 4, 1)]
    [InlineData(0, -1, 0)]
    [InlineData(-5, -4, 0)]
    public void TheRootIsNeverNegative(int h, int m, int root) => Assert.Equal(root, TargetRules.FirstNonNegativeRoot(h, m));
}
