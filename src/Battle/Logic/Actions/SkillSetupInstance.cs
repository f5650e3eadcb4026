namespace KelGameLogic;

/// <summary>One execution of a set-up. It finds its targets and is then only read by the client.</summary>
public abstract partial class SkillSetupInstance : StateItem
{
    ActionContext context;

    public SkillSetupData Data { get; private set; } = null!;
    public ref ActionContext Context => ref context;

    public void Init(SkillSetupData data, in ActionContext actionContext)
    {
        Data = data;
        context = actionContext;
    }

    public abstract void Begin(GameState state);
}
