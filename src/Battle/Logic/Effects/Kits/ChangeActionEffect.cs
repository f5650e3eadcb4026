namespace KelGameLogic;

/// <summary>Puts another action in the place of one of the hero's skills for a while.</summary>
public sealed class ChangeActionData : SkillEffectData<ChangeActionEffect>
{
    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }
    [StorageKey("original_action_id"), RecordReference(typeof(ActionData), IsFollowed = false)] public uint OriginalActionId { get; init; }
    [StorageKey("action_id"), RecordReference(typeof(ActionData))] public uint ActionId { get; init; }

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Duration ? DescriptionText.Seconds(Duration) : null;

    protected override uint GetBearerId(in ActionContext context) => context.Command.OwnerId;
}

public sealed partial class ChangeActionEffect : EffectInstance
{
    public new ChangeActionData Data => (ChangeActionData)base.Data;

    public override uint Duration => GameLogicFacade.ToSteps(Data.Duration);

    public override void Next(GameState state)
    {
        if (state.Tag == StartStep) Change(state, Data.OriginalActionId, Data.ActionId);
        if (state.Tag > StartStep + Duration) Remove();
    }

    public override void Remove()
    {
        base.Remove();
        Change(Owner.Logic.Current, Data.ActionId, Data.OriginalActionId);
    }

    /// <summary>Either way the hero can dodge again at once.</summary>
    void Change(GameState state, uint from, uint to)
    {
        if (Bearer(state) is not HeroState hero) return;
        hero.ReplaceSkill(state, from, to);
        hero.RenewResource(state, hero.DodgeActionId, levelIndex: 0);
    }
}
