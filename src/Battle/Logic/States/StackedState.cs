namespace KelGameLogic;

/// <summary>A crowd-control state that another one cut short and that may go on afterwards.</summary>
public readonly partial record struct StackedState(
    [property: Dump("StartTag")] uint StartStep,
    [property: Dump("Data")] SkillEffectData Data,
    ActionContext Context);
