namespace KelGameLogic;

/// <summary>Goes on by how much of its health the target has left.</summary>
public sealed class HPPercentTriggerEffectData : SkillEffectData
{
    [StorageKey("met_effect")] public SkillEffectData? WhenMet { get; init; }
    [StorageKey("not_met_effect")] public SkillEffectData? WhenNotMet { get; init; }
    [StorageKey("trigger_hp")] public uint Percent { get; init; }
    [StorageKey("trigger_on_compare_value")] public CompareOperator Comparison { get; init; }
    [StorageKey("met_setups")] public SkillSetupData[] SetupsWhenMet { get; init; } = [];
    [StorageKey("not_met_setups")] public SkillSetupData[] SetupsWhenNotMet { get; init; } = [];

    public override IEnumerable<BaseActionData> Children =>
        [.. Present(WhenMet, WhenNotMet), .. SetupsWhenMet, .. SetupsWhenNotMet];

    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(context.TargetId) is not UnitState target) return;
        bool isMet = TriggerNodeData.Compare(Comparison, target.HpPercent, Percent);
        var next = new ActionContext(state, context, target.Id, target.Position.Start);
        (isMet ? WhenMet : WhenNotMet)?.Apply(state, next);
        foreach (var setup in isMet ? SetupsWhenMet : SetupsWhenNotMet) setup.Start(state, next);
    }
}
