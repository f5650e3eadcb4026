using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class ActorTests : IDisposable
{
    const uint Mission = 1101, Player = 1;

    readonly ClientFixture client = new();
    public void Dispose() => client.Dispose();

    [Fact]
    public void EverybodyOnTheFieldIsShownAndTheBattleNeverNotices()
    {
        GameLogicFacade shown = StartBattle(), alone = StartBattle();
        var actors = client.Scene.Templates.Create("effects/actors/Actors").Get<BattleActors>()!;
        actors.Begin(shown);
        var seen = new HashSet<Type>();
        for (uint tag = 1; tag <= 400 && shown.IsRunning; tag++)
        {
            shown.StepTo(shown.ServerStep++);
            alone.StepTo(alone.ServerStep++);
            actors.OnStep(shown.Current);
            actors.OnFrame(shown.Current, 0.5f);
            client.Frame(0.05f);
            foreach (var item in shown.Current.Objects)
                if (item is UnitState or ProjectileState or IndicatorEntityState) seen.Add(Assert.IsAssignableFrom<ClientObjectStateController>(actors.Find(item.Id)).GetType());
            if (tag % 100 == 0) Assert.Equal(GameStateDigest.Of(alone.Current).Json, GameStateDigest.Of(shown.Current).Json);
        }
        Assert.Equal([typeof(IndicatorController), typeof(ProjectileController), typeof(UnitController)], seen.OrderBy(type => type.Name));
        Assert.Empty(client.Errors);
    }

    [Fact]
    public void TheLooksNameOnlyActionsThatTheirFightersHave()
    {
        var data = LoadData();
        var actions = data.TableOf(typeof(ActionData))!;
        var names = actions.Ids.Select(actions.NameOf).ToHashSet();
        foreach (string file in client.Scene.Templates.Names.Where(name => name.StartsWith("effects/fighters/", StringComparison.Ordinal)))
        {
            var look = client.Scene.Templates.Load<FighterLook>(file);
            string fighter = file.Split('/')[^1];
            if (fighter == "everybody") continue;
            string[] owners = look.Of is [] ? [fighter] : look.Of;
            foreach (string action in look.Skills.SelectMany(skill => skill.Of))
                Assert.True(owners.Any(owner => names.Contains($"{owner}/{action}")), $"{file} has a look for '{action}', which nobody does");
        }
    }

    static GameLogicFacade StartBattle()
    {
        var data = LoadData();
        var battle = new GameLogicFacade(data);
        Assert.True(battle.StartBattle(new BattleRoomInfoData
        {
            MissionID = Mission,
            PlayerInfoDataList = [new() { PlayerID = Player, HeroList = [.. ((uint[])[203, 101, 302]).Select(id => Hero(data, id))] }],
        }, snapshotCount: 4));
        battle.Current.Find<PlayerState>(Player)!.IsAutoBattle = true;
        return battle;
    }

    static HeroData Hero(MstDataManager data, uint id) => new()
    {
        HeroID = id,
        SkillList = [.. data.GetData<HeroMstData>(id)!.ActiveSkillIds.Select(action => new ActionInfoData(action, 1))],
    };

    static ClientMstDataManager LoadData()
    {
        var data = new ClientMstDataManager { GDDataPath = ContentFolder.Get("gdmstdata") };
        foreach (var type in MstDataManager.TableTypes) data.ReadTableHeader(type);
        return data;
    }
}
