using System.Globalization;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Fights a mission without pictures, and tells what goes on in the head of one of those who fight.</summary>
public sealed class WitsTest : Diagnostic
{
    const uint Snapshots = 4;
    const int MostStepsPerFrame = 10;

    readonly Dictionary<uint, SceneObject> signs = [];
    GameLogicFacade? battle;
    float due;

    public uint Mission { get; set; }
    public AIHeroesDataAsset Heroes { get; set; } = null!;
    public AIFlowExporter History { get; set; } = null!;

    /// <summary>Bears the number of a unit.</summary>
    public Template Sign { get; set; } = null!;

    public uint ObjectID { get => History.ObjectID; set => History.ObjectID = value; }
    public bool IgnoreEmptyAction { get => History.IgnoreEmptyAction; set => History.IgnoreEmptyAction = value; }

    /// <summary>What the unit has done, newest last.</summary>
    public string Nodes => string.Join('\n', History.NodeHistoryList);

    public void Begin()
    {
        var data = ClientMstDataManager.Instance;
        if (!data.IsLoaded) data.Load();
        if (data.TableOf(typeof(MissionData))?.Ids.Contains(Mission) != true)
            throw new ArgumentException($"There is no mission {Mission}.");
        History.NodeHistoryDictionary.Clear();
        var room = TrialRoom.Create(data, Mission, [], autoPlay: true);
        HeroSimulationData[] team = [Heroes.Hero1, Heroes.Hero2, Heroes.Hero3];
        room.PlayerInfoDataList[0].HeroList = [.. team.Select(hero => Raise(data, hero))];
        (battle, due) = (new(data) { NodeRun = Note }, 0);
        if (!battle.StartBattle(room, Snapshots)) battle = null;
    }

    protected override void Update()
    {
        if (battle is null) return;
        due = Math.Min(due + Time.Delta * 1000 / GameLogicFacade.StepMilliseconds, MostStepsPerFrame);
        for (; due >= 1 && battle.IsRunning; due--) battle.StepTo(battle.ServerStep++);
    }

    protected internal override void Draw(Guides guides)
    {
        foreach (var sign in signs.Values) sign.ActiveSelf = false;
        if (battle is null) return;
        foreach (var item in battle.Current.Objects)
        {
            if (item is not UnitState { IsDead: false } unit || item is HeroState { IsUnselected: true }) continue;
            var place = unit.Position.End.OnGround();
            var color = item is HeroState ? GuideColors.Green : GuideColors.Red;
            guides.Circle(place, unit.HitRadius.ToFloat(), color);
            if (item.Id == ObjectID) guides.Disc(place, unit.HitRadius.ToFloat(), color);
            if (!signs.TryGetValue(item.Id, out var sign)) signs[item.Id] = sign = MakeSign(item.Id);
            (sign.ActiveSelf, sign.Transform.Position) = (true, place);
        }
    }

    static HeroData Raise(MstDataManager data, HeroSimulationData hero)
    {
        var raised = TrialRoom.Raise(data, hero.HeroID, hero.HeroLevel);
        raised.HeroRank = hero.HeroRank;
        raised.GearList = [.. raised.GearList.Select(gear => gear with { ActionLevel = Scale(gear.ActionLevel) })];
        return raised;

        uint Scale(uint level) => (uint)MathF.Max(1, level * hero.StatsMultiplier);
    }

    SceneObject MakeSign(uint id)
    {
        var sign = Sign.Create(Object);
        sign.GetInChildren<SpriteText>()!.Text = id.ToString(CultureInfo.InvariantCulture);
        return sign;
    }

    void Note(Entity unit, AINodeData node)
    {
        if (History.IgnoreEmptyAction && node is EmptyActionNodeData) return;
        if (!History.NodeHistoryDictionary.TryGetValue(unit.Id, out var nodes))
            History.NodeHistoryDictionary[unit.Id] = nodes = [];
        string name = $" {node.GetType().Name.Replace("Data", "")} {node.Id}";
        // Many a node runs again and again.
        if (nodes is [.., var last] && last.EndsWith(name, StringComparison.Ordinal)) nodes.RemoveAt(nodes.Count - 1);
        float second = battle!.CurrentStep * GameLogicFacade.StepMilliseconds / 1000f;
        nodes.Add(string.Create(CultureInfo.InvariantCulture, $"{second:0.00} s {name}"));
        if (nodes.Count > History.HistorySize) nodes.RemoveAt(0);
    }
}
