namespace KelGameLogic;

/// <summary>Goes on by whether the target is heavier or lighter than the unit that hits it. Equal ones get nothing.</summary>
public sealed class CheckMassTriggerData : SkillEffectData
{
    [StorageKey("heavier_than_owner")] public SkillEffectData[] WhenHeavier { get; init; } = [];
    [StorageKey("lighter_than_owner")] public SkillEffectData[] WhenLighter { get; init; } = [];

    public override IEnumerable<BaseActionData> Children => [.. WhenHeavier, .. WhenLighter];

    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(context.TargetId) is not UnitState { Model.Mass: var mass } target) return;
        if (state.Find(context.Command.OwnerId) is not UnitState { Model.Mass: var ownerMass } || mass == ownerMass) return;
        var next = context.FromCommander(state, target);
        foreach (var effect in mass > ownerMass ? WhenHeavier : WhenLighter) effect.Apply(state, next);
    }
}
