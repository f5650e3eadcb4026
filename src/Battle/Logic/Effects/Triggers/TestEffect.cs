namespace KelGameLogic;

/// <summary>
/// Asks its question when the effects on health have their turn: all that hits the unit in this step is known then.
/// </summary>
public abstract partial class TestEffect : EffectInstance
{
    /// <summary>What the answer has started in this step.</summary>
    [Fresh] public StepList<SkillSetupInstance> Setups { get; } = new();

    /// <summary>Every test is answered.</summary>
    public override bool Absorbs(EffectInstance newcomer) => false;

    protected void Start(GameState state, in ActionContext context, SkillSetupData[] setups)
    {
        foreach (var setup in setups) Setups.Add(setup.Start(state, context));
    }
}
