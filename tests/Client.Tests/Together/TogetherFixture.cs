using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.hero;
using net.tamrel.vorsk.schema.mission;
using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

/// <summary>A player at home who owns two heroes and can fight two villains.</summary>
sealed class TogetherFixture : IDisposable
{
    public TogetherFixture()
    {
        var root = new SceneObject("App");
        root.Add<EventSystem>();
        root.Add<RoutineManager>();
        EventSystem.Instance!.Subscribe(ConstEvents.Home_BattlePressed, (_, _, param) => Battles.Add(param));
        (App.UserData.AccountLogin.UserID, App.UserData.AccountLogin.DisplayName) = (7, "Kim");
        ClientMstDataManager.Instance.Load();
        UserHeroT[] heroes = [new() { Id = 101, Level = 3, Rank = 1 }, new() { Id = 102, Level = 4, Rank = 1 }];
        Server.Otherwise = new OfflineServer();
        Server.On<MyInfo>(_ =>
            new ResponseMyInfoT { Name = "Kim", Level = 20, Energy = Energy, EnergyCap = 60, IsFinished = true });
        Server.On<GetFriendRequestList>(_ => new ResponseFriendRequestListT());
        Server.On<GetCompactHeroList>(_ => new ResponseGetCompactHeroListT
        {
            HeroList = [.. heroes.Select(hero => new UserHeroSummaryT { Id = hero.Id, Level = hero.Level, Rank = hero.Rank })],
        });
        Server.On<GetUserTeamList>(_ => new ResponseGetTeamListT { TeamList = [new() { TeamId = "a", UserHero2 = heroes[0] }] });
        Server.On<GetHeroDetailMessage>(asked =>
            new ResponseGetHeroDetailT { HeroDetail = new() { Id = asked.Request.HeroId, Level = 3, Rank = 1 } });
        Server.On<StartMission>(_ => new ResponseStartMissionT());
        Server.On<GetShowdownMissionMessage>(_ => new ResponseGetShowdownMissionT
        {
            MissionList = [.. Rows.GroupBy(row => row.GroupId).Take(Villains).Select(group => new LimitedMissionGroupT
            {
                MissionList = [.. group.Select(row => new LimitedMissionT { MissionId = row.Id, Difficulty = row.Difficulty })],
            })],
        });
    }

    public PageFixture Home { get; } = new();
    public AnsweringServer Server => Home.Server;
    public int Energy { get; set; } = 10;
    public int Villains { get; set; } = 2;

    /// <summary>What the application was told of each battle that was begun.</summary>
    public List<IReadOnlyList<object?>> Battles { get; } = [];

    public static IEnumerable<MissionMaster> Rows =>
        App.Tables.Of<MissionMaster>().Where(static row => row.Type == MissionTypes.Showdown);

    public void Dispose() => Home.Dispose();

    /// <summary>Opens the villains, and waits until they are there.</summary>
    public ShowDownVillainSelectionUI OpenVillains()
    {
        MainUI.Instance?.Close();
        CoreUI.ShowPage<MainUI>().Open(nameof(HomeUI), nameof(ShowDownVillainSelectionUI));
        Until(() => Home.All<ShowDownVillainSelectIconButton>("VillainButton").Count == Villains);
        Home.Wait(0.3f);
        return (ShowDownVillainSelectionUI)MainUI.Instance!.CurrentScreen!;
    }

    /// <summary>Waits until the player fights, which he must do alone and against the first villain.</summary>
    public void AssertFightsAlone()
    {
        Until(() => Battles.Count > 0);
        Assert.Equal([8501u, BattleSimulation.Mode.Showdown_Solo], Assert.Single(Battles));
    }

    /// <inheritdoc cref="ClientFixture.Until"/>
    public void Until(Func<bool> condition) => Home.Until(condition);
}
