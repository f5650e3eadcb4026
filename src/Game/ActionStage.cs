using KelGameLogic;
using Vorsk.Client;

namespace Vorsk.Game;

/// <summary>
/// A battle in which nobody has a will of his own. A hero stands among foes, or a foe before a hero, and does what it is told.
/// </summary>
sealed class ActionStage
{
    const uint StrawYard = 1189;

    /// <summary>Strong enough to outlive what is done to them.</summary>
    const int FoeLevel = 5;

    /// <summary>A foe comes no closer for a blow, and no farther off.</summary>
    const int Nearest = 2, Farthest = 5;

    /// <summary>A group of the mission, and those who are called for this.</summary>
    const uint StrawPosts = 9, Cast = 7;

    /// <summary>What heroes do when they change places, and can't be told to do otherwise.</summary>
    const string Entrance = "entrance", Farewell = "farewell";

    const int NoAi = -1;

    static readonly uint[] others = [101, 302, 201];
    static readonly (string Name, FVector Place)[] crowd =
        [("pebble", new(2, 0)), ("pebble", new(3, 2)), ("snapper", new(3, -2)), ("pebble", new(5, 0))];

    readonly ClientMstDataManager data = ClientMstDataManager.Instance;
    readonly string name;
    readonly uint heroId, creepId;

    /// <exception cref="FormatException">There is nobody of that name.</exception>
    public ActionStage(string fighter)
    {
        data.Load();
        (name, heroId, creepId) = (fighter, IdOf<HeroMstData>(fighter), IdOf<CreepMstData>(fighter));
        if (heroId + creepId == 0) throw new FormatException($"Nobody is called '{fighter}'.");
        var team = others.Prepend(heroId).Where(id => id != 0).Distinct().Take(others.Length);
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(TrialRoom.Create(data, StrawYard, team, autoPlay: false));
    }

    public static bool IsRunning => Client is { IsPaused: false, CurrentMissionState.IsLevelRunning: true };

    /// <summary>All that the fighter does when it is told to, in the order of its records.</summary>
    public IEnumerable<string> Actions
    {
        get
        {
            var table = data.TableOf(typeof(ActionData))!;
            return from id in table.Ids.Order()
                   let path = table.NameOf(id)!.Split('/')
                   where path[0] == name && IsShown(data.GetData<ActionData>(id)!)
                   select path[^1];
        }
    }

    /// <summary>Something other than the endless chain of basic blows.</summary>
    public bool IsActing => Actor is { Running: ActionStateInstance deed } actor && !actor.IsAutoAttack(deed.ActionId);

    static ClientManager? Client => ClientManager.Instance;
    static GameState World => Client!.GameLogic!.Current;
    static HeroState Hero => Client!.CurrentSelectedHeroState!;

    /// <summary>Whoever shows what it can; null when it is gone.</summary>
    UnitState? Actor => heroId != 0 ? Hero : FindFoe();

    /// <summary>
    /// Takes everything off the field but the hero. The battle is never over: its time begins anew, and it waits for a foe who
    /// doesn't come.
    /// </summary>
    public static void Clear()
    {
        ((TutorialClientManager)Client!).EndTag = uint.MaxValue;
        World.Mission.StartClock(World.Tag);
        World.Mission.Spawned.AnnounceSummoned(groupId: 0);
        foreach (var item in World.Objects)
            if (item is not (HeroState or PlayerState or MissionState)) item.Ended = true;
    }

    /// <summary>The mission goes on calling foes of its own.</summary>
    public static void SendMissionAway()
    {
        foreach (var item in World.Objects)
            if (item is CreepState { TeamId: Teams.Foes, Entity.GroupId: 0 or StrawPosts }) item.Ended = true;
    }

    /// <summary>Brings the hero onto the field who has to be there before an action.</summary>
    /// <returns>Whether he is there.</returns>
    public bool Call(string action)
    {
        if (heroId == 0) return true;
        bool isAway = Hero.Entity.Model.Id != heroId;
        if (isAway != (action == Entrance)) ChangeHeroes();
        else return Hero.Running is not ActionStateInstance && World.Find(Other)?.Running is HeroBenchState bench
            && bench.SwitchCooldownOver(World);
        return false;
    }

    public void SetUp(string action)
    {
        Hero.Position.Set(FVector.Zero);
        Hero.Facing.Set(FVector.Right);
        if (heroId != 0) Learn(action);
        Hero.RestoreFull(resetActions: true);
        if (heroId != 0)
            foreach (var (foe, place) in crowd) Spawn(IdOf<CreepMstData>(foe), place);
        else Spawn(creepId, new(FInt.Clamp(Find(action).MaxRange, Nearest, Farthest), 0));
    }

    /// <summary>Another way of a skill, as "stomp wide", takes the place of the one that the hero knows.</summary>
    void Learn(string way)
    {
        var names = data.TableOf(typeof(ActionData))!;
        string skill = $"{name}/{way.Split(' ')[0]}";
        foreach (var known in Hero.Skills.ToArray())
            if (names.NameOf(known.ActionID)?.Split(' ')[0] == skill)
                Hero.ReplaceSkill(World, known.ActionID, Find(way).ActionId);
    }

    public void Start(string action)
    {
        if (action is Entrance or Farewell)
        {
            ChangeHeroes();
            return;
        }
        var deed = Find(action);
        UnitState actor = Actor!, aim = heroId != 0 ? FindFoe()! : Hero;
        bool isAimed = deed.TargetCreepEnemy != null || deed.TargetHero != null;
        bool isForSelf = !isAimed && deed.TargetGrid == null && deed.TargetSelf != null;
        uint target = isForSelf ? actor.Id : isAimed ? aim.Id : 0;
        var place = (isForSelf ? actor : aim).Position.End;
        uint now = World.Tag;
        // Only a player's orders go through the battle's inbox; foes decide by themselves. It takes none for what a hero can do
        // only after something else.
        if (heroId == 0 || !actor.CanUseAction(deed.ActionId))
            actor.OfferNext(new PlayerActionData(data, deed.ActionId, actor.Id, actor.PlayerId, target, place, now + 1)
                .CreateFirstState(World, now + 1), World);
        else Client!.SendPlayerActionDataToServer(new(data, deed.ActionId, actor.Id, actor.PlayerId, target, place,
            Client.GetExeTag(now), now, isQuickCast: false));
    }

    /// <summary>The one who is watched comes first in the team, and changes places with the second.</summary>
    static uint Other => Client!.PlayerState!.HeroIds is var team && Hero.Id == team[0] ? team[1] : team[0];

    static void ChangeHeroes() => Client!.RequestHeroSwitch(Other);

    static bool IsShown(ActionData action) =>
        (action.TargetSelf ?? action.TargetGrid ?? action.TargetCreepEnemy ?? action.TargetHero ?? action.TargetAnywhere) != null;

    static CreepState? FindFoe()
    {
        foreach (var item in World.Objects)
            if (item is CreepState { Ended: false, Entity.GroupId: Cast } creep) return creep;
        return null;
    }

    static void Spawn(uint creep, FVector place) =>
        new CreepSpawnData
        {
            CreepId = creep,
            LevelIndex = FoeLevel,
            GroupId = Cast,
            AiIndex = NoAi,
            Position = place,
            Facing = FVector.Left,
        }
            .Spawn(World, World.Mission.Entity, World.Mission.Level);

    ActionData Find(string action) => data.GetData<ActionData>(IdOf<ActionData>($"{name}/{action}"))!;

    uint IdOf<T>(string recordName) =>
        data.TableOf(typeof(T)) is { } table ? table.Ids.FirstOrDefault(id => table.NameOf(id) == recordName) : 0;
}
