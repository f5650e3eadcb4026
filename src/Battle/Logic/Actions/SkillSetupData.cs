namespace KelGameLogic;

/// <summary>Where a skill hits, which objects count as targets, and what each of them receives.</summary>
public abstract class SkillSetupData : BaseActionData
{
    /// <summary>Runs the set-up once, now.</summary>
    public SkillSetupInstance Start(GameState state, in ActionContext context)
    {
        var setup = CreateSetup(state, context);
        setup.Begin(state);
        return setup;
    }

    protected abstract SkillSetupInstance CreateSetup(GameState state, in ActionContext context);
}

/// <summary>The record of set-ups of one class.</summary>
public abstract class SkillSetupData<TSetup> : SkillSetupData where TSetup : SkillSetupInstance, new()
{
    protected override SkillSetupInstance CreateSetup(GameState state, in ActionContext context)
    {
        var setup = state.Pool.Take<TSetup>();
        setup.Init(this, context);
        return setup;
    }
}
