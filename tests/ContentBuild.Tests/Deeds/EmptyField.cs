using KelGameLogic;
using Vorsk.ContentBuild.Battle;

namespace Vorsk.ContentBuild.Tests;

/// <summary>
/// A wide field with a hero and nothing else but who is put there. All fight as the game's records say, and do only what they are told.
/// </summary>
sealed class EmptyField
{
    const uint Id = 999_999;
    const int Width = 400;

    /// <summary>The flow of those who wait for orders.</summary>
    const uint ByHand = 1;

    /// <summary>Added to the id of a creep's own wits.</summary>
    const uint OwnWits = 1_000_000;

    static readonly Lazy<BattleData> content = new(Read);

    readonly GameLogicFacade battle = new(Records);

    /// <param name="friends">The heroes of other players.</param>
    public EmptyField(uint heroId, FVector place, params uint[] friends)
    {
        battle.StartBattle(new()
        {
            MissionID = Id,
            PlayerInfoDataList =
                [.. friends.Prepend(heroId).Select((id, i) => new PlayerInfoData { PlayerID = (uint)i + 1, HeroList = [Equip(id)] })],
        }, snapshotCount: 4);
        while (!World.Mission.IsLevelRunning) Step();
        Hero.Position.Set(place);
    }

    public static BattleData Content => content.Value;
    public static MstDataManager Records => Content.Records;

    public static IEnumerable<ActionData> Actions => Records.TableOf(typeof(ActionData))!.Records.Cast<ActionData>();

    /// <param name="name">As the content names it: "gate/entrance".</param>
    public static ActionData ActionOf(string name) => Actions.Single(action => Content.SourceOf(action).Name == name);

    public GameState World => battle.Current;
    public IReadOnlyList<ActionStat> Uses => battle.Statistics.Actions;
    public IReadOnlyList<DamageStat> Damage => battle.Statistics.Damage;
    public HeroState Hero => World.Find<HeroState>(battle.Heroes[0].Id)!;
    public HeroState Friend => World.Find<HeroState>(battle.Heroes[1].Id)!;

    static HeroData Equip(uint heroId) => new()
    {
        HeroID = heroId,
        SkillList = [.. Records.GetData<HeroMstData>(heroId)!.ActiveSkillIds.Select(skill => new ActionInfoData(skill, 1))],
    };

    static BattleData Read()
    {
        var tables = BattleTable.BuildAll(Path.Combine(GameContent.Folder, "battle"));
        // Without luck the same hit always does the same.
        tables.Single(table => table.Class == typeof(GameMstData)).Records[0].Document["max_critical_chance"] = 0;
        var data = new BattleData(tables);
        data.Records.Put(typeof(LevelData), Id,
            new LevelData { Id = Id, MapWidth = Width, MapHeight = Width, Duration = 1_000_000 });
        data.Records.Put(typeof(MissionData), Id, new MissionData { Id = Id, LevelIds = [Id] });
        var wits = new MasterDataTable(typeof(AIMasterData));
        uint[] ofHeroes = [.. data.Records.TableOf(typeof(HeroMstData))!.Records.Cast<HeroMstData>().Select(hero => hero.AiId)];
        foreach (uint graph in data.Records.TableOf(typeof(AIMasterData))!.Ids)
        {
            var own = data.Records.GetData<AIMasterData>(graph)!;
            wits.Put(graph + OwnWits, own);
            // Heroes wait until auto-play is on.
            wits.Put(graph, ofHeroes.Contains(graph) ? own : new() { Id = graph, DefaultPhase = new() { FlowId = ByHand } });
        }
        data.Records.SetTable(wits);
        return data;
    }

    /// <returns>The id of the hero or creep whose action it is; 0 for none. His other forms have higher ids.</returns>
    public static uint FindOwner<T>(ActionData action) => Records.TableOf(typeof(T))!.Records
        .Where(record => Content.SourceOf(record).Family == Content.SourceOf(action).Family)
        .Select(MstMemberTable.IdOf).Order().FirstOrDefault();

    public void Step() => battle.StepTo(battle.ServerStep++);

    /// <returns>Its id.</returns>
    public uint AddCreep(uint creepId, FVector place, TargetKind side = TargetKind.CreepEnemy)
    {
        new CreepSpawnData { CreepId = creepId, Position = place, SpawnType = side }
            .Spawn(World, World.Mission.Entity, World.Mission.Level);
        Step();
        return World.Objects.ToArray().OfType<CreepState>().Max(creep => creep.Id);
    }

    /// <summary>A foe that acts by itself.</summary>
    /// <param name="wits">Which of those that its kind has.</param>
    /// <returns>Its id.</returns>
    public uint AddFoe(uint creepId, FVector place, int wits = 0)
    {
        var model = Records.GetData<CreepMstData>(creepId)!;
        uint id = World.NextObjectId();
        World.AddObject(new CreepEntity(battle, model, id, 0, Teams.Foes)
        {
            AiId = model.AiIds[wits] + OwnWits,
            SpawnPosition = place,
        });
        Step();
        return id;
    }

    /// <summary>Has a unit begin an action with the next step.</summary>
    /// <param name="target">0 to aim at the place.</param>
    /// <returns>Whether the action can be aimed so.</returns>
    public bool Start(ActionData action, uint actorId, uint target, FVector place, bool isQuickCast)
    {
        var actor = World.Find(actorId)!;
        var command = new PlayerActionData(Records, action.ActionId, actorId, actor.PlayerId, target, target == 0 ? place : default,
            World.Tag + 1, isQuickCast);
        if (action.SelectStartState(World, new ActionContext(World, command, isTrial: true)) == null) return false;
        actor.OfferNext(command.CreateFirstState(World, World.Tag + 1), World);
        return true;
    }

    /// <summary>The player presses a button shortly. The hero begins with the next step, keeps it for later or ignores it.</summary>
    public void Press(uint actionId, uint target, FVector place = default) =>
        battle.Inbox.Add(new(Records, actionId, Hero.Id, Hero.PlayerId, target, place, World.Tag + 1, isQuickCast: true));

    public void Kill(uint id)
    {
        if (World.Find<UnitState>(id) is not { IsDead: false } unit) return;
        var command = new PlayerActionData(Records, 0, id, unit.PlayerId, id, default, World.Tag);
        unit.TakeDamage(World, uint.MaxValue, new ActionContext(World, command));
    }
}
