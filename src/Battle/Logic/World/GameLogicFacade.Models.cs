namespace KelGameLogic;

public sealed partial class GameLogicFacade
{
    readonly Dictionary<uint, uint> heroIds = [], creepIds = [];
    readonly Dictionary<(ModelMstData, uint Ai), ActionData[]> actionsByModel = [];

    /// <summary>The numbers that hold for every battle.</summary>
    public GameMstData GameData => field ??= Data.GetData<GameMstData>(1) ?? throw new InvalidDataException("The master data lacks the record of the game's constants.");

    /// <summary>The report names heroes and creeps that may have left the battle long ago.</summary>
    internal void RegisterHero(uint objectId, uint heroId) => heroIds[objectId] = heroId;

    internal void RegisterCreep(uint objectId, uint creepId) => creepIds[objectId] = creepId;

    /// <summary>The master data id of the hero that has or had this object id; 0 when it was none.</summary>
    public uint GetHeroId(uint objectId) => heroIds.GetValueOrDefault(objectId);

    public uint GetCreepId(uint objectId) => creepIds.GetValueOrDefault(objectId);

    /// <summary>Every action that the records of a model and of the graph that plays it lead to. The walk is made once for each pair.</summary>
    internal ActionData[] ActionsOf(ModelMstData model, uint ai)
    {
        if (!actionsByModel.TryGetValue((model, ai), out var actions))
            actionsByModel.Add((model, ai), actions = ActionsIn(new MstReferenceSet().Collect(model, Data).Collect<AIMasterData>(ai, Data)));
        return actions;
    }

    /// <summary>Every action that a model's record leads to, and those that somebody has learned.</summary>
    internal ActionData[] ActionsOf(ModelMstData model, ActionInfoData[] learned)
    {
        var found = new MstReferenceSet().Collect(model, Data);
        foreach (var info in learned)
            if (Data.GetData<ActionData>(info.ActionID) is { } action) found.Collect(action, Data);
        return ActionsIn(found);
    }

    ActionData[] ActionsIn(MstReferenceSet found) =>
        [.. found.RefsOf<ActionData>().Select(reference => Data.GetData<ActionData>(reference.Id)!)];
}
