using KelGameLogic;

namespace Vorsk.Client.Tests;

/// <summary>A foe charges at a hero on the straw yard, where a wall lies across from (-2, -4) to (2, -4).</summary>
public sealed class WarnedAreaTests : IDisposable
{
    /// <summary>The yard's battle goes on as long as its lamps stand.</summary>
    const uint StrawYard = 1189, Lamps = 8, Chargers = 7;
    const int NoAi = -1;

    readonly ClientFixture client = new();
    readonly ClientMstDataManager data = BattleData.Load();

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData("antler", "charge", 0, 3, 0, -1.5, true)]
    [InlineData("antler", "charge", 0, 3, 0, -7, false)]
    [InlineData("antler", "charge", 3.2, 3, 3.2, -7, false)]
    [InlineData("antler", "charge", 4.5, 3, 4.5, -7, true)]
    [InlineData("pebble", "lastRoll", 0, 1, 0, -2.5, true)]
    [InlineData("pebble", "lastRoll", 0, -1, 0, -6, false)]
    [InlineData("pebble", "lastRoll", 3, -1, 3, -6, true)]
    [InlineData("moth", "swoop", 0, -1, 0, -6, true)]
    public void AMarkCoversThoseWhomTheChargeHits(string foe, string action, double x, double y, double heroX, double heroY, bool isHit)
    {
        var battle = new GameLogicFacade(data);
        battle.StartBattle(TrialRoom.Create(data, StrawYard, [101], autoPlay: false), snapshotCount: 4);
        while (!battle.Current.Mission.IsLevelRunning) Step(battle);
        HeroOf(battle.Current).Position.Set(Point(heroX, heroY));
        Spawn(foe, Point(x, y), battle.Current);
        for (int i = 0; i < 3; i++) Step(battle);
        Charge($"{foe}/{action}", battle.Current);

        bool isMarked = false;
        var health = HeroOf(battle.Current).Hp.CurrentHP;
        for (int i = 0; i < 60; i++)
        {
            Step(battle);
            var state = battle.Current;
            foreach (var item in state.Objects)
                if (item is IndicatorEntityState mark && WarnedArea.Of(mark, state) is { IsCharge: true } area)
                    isMarked = area.Covers(HeroOf(state).Position.End.OnGround(), HeroOf(state).HitRadius.ToFloat());
        }
        Assert.Equal((isHit, isHit), (isMarked, HeroOf(battle.Current).Hp.CurrentHP < health));
    }

    static void Step(GameLogicFacade battle)
    {
        battle.StepTo(battle.ServerStep++);
        foreach (var item in battle.Current.Objects)
            if (item is CreepState { Entity.GroupId: not (Lamps or Chargers) }) item.Ended = true;
    }

    static HeroState HeroOf(GameState state) => state.Objects.ToArray().OfType<HeroState>().Single();

    static FVector Point(double x, double y) => new(FInt.FromDouble(x), FInt.FromDouble(y));

    void Spawn(string foe, FVector place, GameState state) =>
        new CreepSpawnData { CreepId = IdOf<CreepMstData>(foe), GroupId = Chargers, AiIndex = NoAi, Position = place }
            .Spawn(state, state.Mission.Entity, state.Mission.Level);

    void Charge(string action, GameState state)
    {
        var striker = state.Objects.ToArray().OfType<CreepState>().Single(creep => creep.Entity.GroupId == Chargers);
        var command = new PlayerActionData(data, IdOf<ActionData>(action), striker.Id, striker.PlayerId, 0,
            HeroOf(state).Position.End, state.Tag + 1);
        striker.OfferNext(command.CreateFirstState(state, state.Tag + 1), state);
    }

    uint IdOf<T>(string name) => data.TableOf(typeof(T)) is { } table ? table.Ids.First(id => table.NameOf(id) == name) : 0;
}
