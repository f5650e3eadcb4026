namespace KelGameLogic;

/// <summary>Each attack is drawn anew.</summary>
public sealed class RandomAutoAttackHandleData : AutoAttackHandleData<RandomAutoAttackHandler>
{
    [StorageKey("attack_action_ids"), RecordReference(typeof(ActionData))]
    public override uint[] AttackActionIds { get; init; } = [];

    [StorageKey("extra_action_ids"), RecordReference(typeof(ActionData))]
    public override uint[] EmptyAttackActionIds { get; init; } = [];
}

public sealed partial class RandomAutoAttackHandler : AutoAttackHandler
{
    public override void Init(AutoAttackHandleData data, UnitEntity owner)
    {
        base.Init(data, owner);
        if (data.AttackActionIds.Length > 1) Draw();
    }

    protected override void Attacked(GameState state) => Draw();

    /// <summary>The last attack of the list is never drawn, so records repeat one there.</summary>
    void Draw() => CurrentIndex = Owner.Logic.Random.Next(0, Data.AttackActionIds.Length - 1);
}
