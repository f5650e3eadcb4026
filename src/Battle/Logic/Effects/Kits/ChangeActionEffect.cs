namespace KelGameLogic;

/// <summary>Puts another action in the place of one of the hero's skills for a while.</summary>
public sealed class ChangeActionData : SkillEffectData<ChangeActionEffect>
{
    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }
    [StorageKey("original_action_id"), RecordReference(typeof(ActionData), IsFollowed = false)]
    public uint OriginalActionId { get; init; }
    [StorageKey("action_id"), RecordReference(typeof(ActionData))] public uint ActionId { get; init; }

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Duration ? DescriptionText.Seconds(Duration) : null;

    protected override uint GetBearerId(in ActionContext context) => context.Command.OwnerId;
}

public sealed partial class ChangeActionEffect : EffectInstance
{
    /// <summary>The hero may have learnt another skill in place of the one that changes.</summary>
    bool hasReplaced;

    public new ChangeActionData Data => (ChangeActionData)base.Data;

    public override uint Duration => GameLogicFacade.ToSteps(Data.Duration);

    public override void Next(GameState state)
    {
        if (state.Tag == StartStep && Bearer(state) is HeroState hero)
        {
            hasReplaced = hero.ReplaceSkill(state, Data.OriginalActionId, Data.ActionId);
            LetDodge(hero, state);
        }
        if (state.Tag > StartStep + Duration) Remove();
    }

    public override void Remove()
    {
        base.Remove();
        var state = Owner.Logic.Current;
        if (Bearer(state) is not HeroState hero) return;
        if (hasReplaced) hero.ReplaceSkill(state, Data.ActionId, Data.OriginalActionId);
        LetDodge(hero, state);
    }

    /// <summary>With either change the hero can dodge again at once.</summary>
    static void LetDodge(HeroState hero, GameState state) => hero.RenewResource(state, hero.DodgeActionId, levelIndex: 0);
}
