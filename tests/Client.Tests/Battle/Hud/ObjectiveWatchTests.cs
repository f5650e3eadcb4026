using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class ObjectiveWatchTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1191, "#OBJECTIVE_KILN")]
    [InlineData(2108, "#OBJECTIVE_SPROUTS")]
    [InlineData(2209, "#OBJECTIVE_UPPER_GATE")]
    [InlineData(2210, "#OBJECTIVE_ANTLER")]
    [InlineData(2302, "#OBJECTIVE_DEFEAT_ALL")]
    [InlineData(4303, "#OBJECTIVE_OLD_PEBBLE")]
    [InlineData(4310, "#OBJECTIVE_LAMPS")]
    public void WhoRepeatsAScriptReadsItsGoal(uint mission, string goal)
    {
        BattleData.Load();
        game.Begin(BattleData.Room(mission));
        var objectives = ClientManager.Instance!.Hud!.Objectives;
        game.Until(() => objectives.Shown.Count > 0, 1 / 30f);
        Assert.StartsWith(goal, Assert.Single(objectives.Shown).Description);
    }

    /// <summary>He is saved when the time is up, and also when nobody is left who comes for him.</summary>
    [Fact]
    public void WhoStrikesDownAllFoesOfOldPebbleHasReachedTheGoal()
    {
        BattleData.Load();
        game.Begin(BattleData.Room(1106));
        var client = ClientManager.Instance!;
        game.Until(() => client.CurrentMissionState is { IsLevelRunning: true }, 1 / 30f);
        game.Until(() =>
        {
            var state = client.CurrentGameState!;
            foreach (var foe in state.Objects.ToArray().OfType<CreepState>())
                if (foe is { IsDead: false, TeamId: not Teams.Players })
                    foe.TakeDamage(state, uint.MaxValue, new ActionContext(state, PlayerActionData.Empty));
            return client.Hud!.Objectives.Shown is [{ IsTicked: true }];
        }, 1 / 30f);
    }

    /// <summary>That the time is up while the field is cleared saves him no more.</summary>
    [Theory]
    [InlineData(false, "#OBJECTIVE_OLD_PEBBLE")]
    [InlineData(true, null)]
    public void WhoLosesOldPebbleReadsSoUnlessHisHeroesFellToo(bool haveAllFallen, string? missed)
    {
        BattleData.Load();
        game.Begin(BattleData.Room(1106));
        var client = ClientManager.Instance!;
        game.Until(() => client.CurrentMissionState is { IsLevelRunning: true }, 1 / 30f);
        game.Until(() => client.Hud!.Objectives.Shown.Count > 0, 1 / 30f);
        var state = client.CurrentGameState!;
        state.Mission.StartClock(state.Tag + 10 - state.Mission.Level.DurationSteps);
        foreach (var friend in state.Objects.ToArray().OfType<UnitState>())
            if (friend.TeamId == Teams.Players && (haveAllFallen || friend is CreepState))
                friend.TakeDamage(state, uint.MaxValue, new ActionContext(state, PlayerActionData.Empty));
        game.Until(() => game.Scene.Get<DefeatAnimationHandler>() is not null, 1 / 30f);
        Assert.Equal(missed, game.Scene.Get<DefeatAnimationHandler>()!.End.MissedGoal);
    }
}
