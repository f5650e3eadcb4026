namespace KelGameLogic;

/// <summary>The attacks follow each other in order. After a pause they begin anew.</summary>
public sealed class ComboAutoAttackHandleData : AutoAttackHandleData<ComboAutoAttackHandler>
{
    [StorageKey("auto_attack_action_list"), RecordReference(typeof(ActionData))]
    public override uint[] AttackActionIds { get; init; } = [];

    /// <summary>Milliseconds.</summary>
    [StorageKey("attack_combo_reset_time")] public uint ResetTime { get; init; }

    [StorageKey("empty_attack_action_list"), RecordReference(typeof(ActionData))]
    public override uint[] EmptyAttackActionIds { get; init; } = [];
}

public sealed partial class ComboAutoAttackHandler : AutoAttackHandler
{
    /// <summary>When the latest attack began; 0 before the first one.</summary>
    [Dump("startTag")] uint latestStart;

    public new ComboAutoAttackHandleData Data => (ComboAutoAttackHandleData)base.Data;

    public override void Next(GameState state)
    {
        base.Next(state);
        if (latestStart != 0 && state.Tag + 1 >= latestStart + GameLogicFacade.ToSteps(Data.ResetTime)) CurrentIndex = 0;
    }

    protected override void Attacked(GameState state)
    {
        latestStart = state.Tag;
        CurrentIndex = (CurrentIndex + 1) % Data.AttackActionIds.Length;
    }
}
