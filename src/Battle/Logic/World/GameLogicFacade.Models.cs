namespace KelGameLogic;

public sealed partial class GameLogicFacade
{
    readonly Dictionary<(ModelMstData, uint Ai), ActionData[]> actionsByModel = [];

    /// <summary>The numbers that hold for every battle.</summary>
    public GameMstData GameData => field ??= Data.GetData<GameMstData>(1)
        ?? throw new InvalidDataException("The master data lacks the record of the game's constants.");

    /// <summary>
    /// Every action that the records of a model and of the graph that plays it lead to. The walk is made once for each pair.
    /// </summary>
    internal ActionData[] ActionsOf(ModelMstData model, uint ai)
    {
        if (!actionsByModel.TryGetValue((model, ai), out var actions))
            actionsByModel.Add((model, ai),
                actions = ActionsIn(new MstReferenceSet().Collect(model, Data).Collect<AIMasterData>(ai, Data)));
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
