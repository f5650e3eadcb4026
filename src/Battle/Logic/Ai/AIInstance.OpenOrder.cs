namespace KelGameLogic;

public partial class AIInstance
{
    /// <summary>An order that comes only once and hasn't been carried out yet.</summary>
    ActionNodeData? openOrder;

    /// <summary>The phase that gave it.</summary>
    int openOrderPhase;

    /// <summary>
    /// The phase goes on only when the action has outlasted its first step. What cuts it before would else take it away for good.
    /// </summary>
    internal void KeepOpen(ActionNodeData order)
    {
        openOrder = order;
        openOrderPhase = PhaseIndex;
    }

    void CloseOrder(GameState state)
    {
        if (openOrder == null || state.Find(Owner.Id)!.Machine is not { Current: ActionStateInstance begun, Pending: not IEffectState }
            || !begun.IsFirstState || begun.ActionId != openOrder.ActionId) return;
        currentNodes[openOrderPhase + 1] = openOrder.Next;
        openOrder = null;
    }
}
