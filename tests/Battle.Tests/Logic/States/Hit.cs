namespace KelGameLogic.Tests;

/// <summary>A unit hits another one with an effect in its next turn, perhaps after a step to the side.</summary>
sealed partial class Hit : EntityStateInstance<UnitEntity>
{
    SkillEffectData effect = null!;
    ActionContext context;
    FVector way;

    public Hit() => Type = ObjectStateType.MOVING;

    public static void Begin(
        TestBattle battle, uint from, uint target, SkillEffectData effect,
        FVector aim = default, FVector way = default, bool isQuick = false)
    {
        var source = battle.State.Find<UnitState>(from)!;
        var command = new PlayerActionData(battle.Data, 9, from, source.PlayerId, target, aim, battle.Tag + 1, isQuick);
        var hit = new Hit { effect = effect, context = new ActionContext(battle.State, command) { TargetPosition = aim }, way = way };
        hit.Init(battle.Tag + 1, source.Entity);
        source.OfferNext(hit, battle.State);
    }

    public override StateInstance? Next(GameState state)
    {
        var unit = state.Find(Owner.Id)!;
        unit.MoveTo(unit.Position.Start + way);
        effect.Apply(state, context);
        return Owner.CreateDefaultState(state);
    }
}
