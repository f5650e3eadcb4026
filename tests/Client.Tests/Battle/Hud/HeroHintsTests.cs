using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class HeroHintsTests : IDisposable
{
    const uint Mortar = 103;
    readonly PlayedBattle battle = new(mate: Mortar);

    public void Dispose() => battle.Dispose();

    [Fact]
    public void AHintStaysOverItsHeroWhenTheWindowIsTurnedAndDoesNotComeBack()
    {
        battle.Hands.Hint(BattleHintType.SkillIsOnCoolDown);
        battle.Frames(5);
        Assert.Equal([BattleHintType.SkillIsOnCoolDown], Seen());
        battle.Turn(upright: true);
        Assert.Equal([BattleHintType.SkillIsOnCoolDown], Seen());
        battle.Frames(30);
        Assert.Empty(Seen());
        battle.Turn(upright: false);
        Assert.Empty(Seen());
    }

    [Fact]
    public void AHintStandsAboveThePlayersName()
    {
        battle.Hands.Hint(BattleHintType.SkillIsOnCoolDown);
        battle.Frames(5);
        var hint = battle.Client.Hud!.GetInChildren<BattleHintUI>()!.GetInChildren<Image>()!.Rect;
        var name = battle.Client.Hud.GetInChildren<HeroTag>()!.GetInChildren<Label>()!.Rect;
        Assert.InRange(hint.ToScreen(hint.Rect.Min).Y - name.ToScreen(name.Rect.Max).Y, 0, 20);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASkillThatRestsSaysSoUnlessTheBattleIsDecided(bool isDecided)
    {
        battle.Hero.Position.Set(new(-3, -5));
        battle.Tap(Key.Digit1, 30);
        var state = battle.Client.CurrentGameState!;
        if (isDecided) state.Mission.FinishLevel(state, hasFailed: false);
        battle.Frames(3);
        battle.Tap(Key.Digit1, 2);
        Assert.Equal(isDecided ? [] : [BattleHintType.SkillIsOnCoolDown], Seen());
    }

    [Fact]
    public void WhoeverReloadsSaysSoUntilItIsDone()
    {
        battle.Frames(2);
        Assert.Empty(Seen());
        var charges = Charges();
        charges.RestoreSnapshot(charges.TakeSnapshot() with { StackCount = 0, StartStep = battle.Client.ClientTag });
        battle.Frames(1);
        for (int i = 0; i < 60; i++)
        {
            battle.Frames(1);
            Assert.Equal([BattleHintType.Reloading], Seen());
        }
        Charges().Refill();
        battle.Frames(40);
        Assert.Empty(Seen());
    }

    /// <summary>Those of the second player's keg.</summary>
    StackedCooldown Charges()
    {
        var state = battle.Client.CurrentGameState!;
        var mate = state.Logic.Heroes.Select(hero => state.Find<HeroState>(hero.Id)!).Single(static hero => hero.PlayerId == 2);
        return mate.Resources.Values.ToArray().OfType<StackedCooldown>()
            .Single(static charges => charges.Data.EmptyChargesVisual == BattleHintType.Reloading);
    }

    List<BattleHintType> Seen()
    {
        var hints = new List<BattleHintUI>();
        battle.Client.Hud!.Object.GetAll(hints);
        return [.. from hint in hints
                   where hint.GetInChildren<Label>() is { Object.ActiveInHierarchy: true }
                   select Enum.GetValues<BattleHintType>()
                       .First(type => hint.GetHintText(type) == hint.GetInChildren<Label>()!.Text)];
    }
}
