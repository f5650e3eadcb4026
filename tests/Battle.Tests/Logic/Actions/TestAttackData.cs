namespace KelGameLogic.Tests;

/// <summary>One basic attack, always the same.</summary>
sealed class TestAttackData(uint actionId) : AutoAttackHandleData
{
    public override uint[] AttackActionIds => [actionId];
    public override uint[] EmptyAttackActionIds => [];

    public override AutoAttackHandler CreateHandler(GameState state, UnitEntity owner)
    {
        var handler = state.Pool.Take<TestAttack>();
        handler.Init(owner);
        handler.ActionId = actionId;
        return handler;
    }
}

sealed partial class TestAttack : AutoAttackHandler
{
    public uint ActionId;

    public override void Next(GameState state) { }
    public override uint CurrentActionId => ActionId;
    public override uint EmptyActionId => ActionId;
    public override bool IsAutoAttack(uint actionId) => actionId == ActionId;
    public override bool IsEmptyAutoAttack(uint actionId) => false;
}
