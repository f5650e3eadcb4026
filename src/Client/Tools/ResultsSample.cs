using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Shows the gallery what follows a won battle.</summary>
[Needs(typeof(HeroSamples))]
public sealed class ResultsSample : Component, ISlowSample
{
    const float RestSeconds = 3;

    static readonly long[] Team = [101, 201, 302];
    static readonly string[] Players = ["Mossback", "Driftwood", "Copperpot"];

    public int Stars { get; set; } = 3;

    /// <summary>Three players have fought together.</summary>
    public bool IsTogether { get; set; }

    /// <summary>All has come to rest.</summary>
    public bool IsReady { get; private set; }

    protected override void Created()
    {
        var mission = App.Tables.Of<MissionMaster>().First(static row => row is { Type: MissionTypes.Story, ZoneId: 5 });
        if (IsTogether) mission = App.Tables.Of<MissionMaster>().First(static row => row.Type == MissionTypes.Showdown);
        BattleRoomInfoDataManager.Instance.Choose(mission, NavigateTo.WorldSelect);
        foreach (long hero in Team) Heroes.Instance.Want(hero);
    }

    protected override void Started()
    {
        var heroes = Team.Select(hero => ((uint)hero,
            Templates.Load<FigureModel>(hero switch { 101 => "figures/anvil", 201 => "figures/kite", _ => "figures/lantern" })));
        Templates.Get("scenes/end/victory").Create(null, root =>
        {
            var scene = root.Get<VictoryAnimationHandler>()!;
            (scene.End, scene.IsFollowed) = (new(1105, Stars, TimeSpan.FromSeconds(72), [.. heroes]), true);
        });
        CoreUI.Show<BattleResultsMenuPage>(page => page.Battle = Battle);
        this.After(RestSeconds, () => IsReady = true);
    }

    AppStates.PostBattleEntry Battle => new(
        new()
        {
            StarRating = Stars,
            MissionID = 1,
            TimeFinished = TimeSpan.FromSeconds(72),
            HeroList = [.. Team.Select(static (id, i) => new HeroResultData(id, Players[i], 46 - 13 * i, 0, 4))],
            BattleMode = IsTogether ? BattleSimulation.Mode.Showdown_Multi : BattleSimulation.Mode.Singleplayer,
        },
        new(new ResponseEndMissionT
        {
            LootList = [new() { ItemId = 100002, Num = 290 }, new() { ItemId = 500012, Num = 2 },
                new() { ItemId = 800002, Num = 1 }],
        }));

    protected override void Removed() => CoreUI.Instance?.HideAllPages();

    Templates Templates => Scene.Templates;
}
