namespace KelGameLogic;

/// <summary>Does nothing to the target itself: it asks a question and goes on with one effect by the answer.</summary>
public abstract class ChoiceEffectData : SkillEffectData
{
    [StorageKey("return_true")] public SkillEffectData? WhenTrue { get; init; }
    [StorageKey("return_false")] public SkillEffectData? WhenFalse { get; init; }

    public override IEnumerable<BaseActionData> Children => Present(WhenTrue, WhenFalse);

    internal void Follow(GameState state, in ActionContext context, bool answer) =>
        (answer ? WhenTrue : WhenFalse)?.Apply(state, context);
}

/// <summary>The same with several effects for each answer.</summary>
public abstract class ListChoiceEffectData : SkillEffectData
{
    [StorageKey("return_true")] public SkillEffectData[] WhenTrue { get; init; } = [];
    [StorageKey("return_false")] public SkillEffectData[] WhenFalse { get; init; } = [];

    public override IEnumerable<BaseActionData> Children => [.. WhenTrue, .. WhenFalse];

    internal void Follow(GameState state, in ActionContext context, bool answer)
    {
        foreach (var effect in answer ? WhenTrue : WhenFalse) effect.Apply(state, context);
    }
}
