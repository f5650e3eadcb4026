namespace KelGameLogic;

/// <summary>A unit dodges more often. A second application makes the first one last longer, and stronger if allowed.</summary>
public sealed class DodgeChanceModEffectData : StatEffectData
{
    public DodgeChanceModEffectData() => AllowDuplicate = false;

    [StorageKey("duration")] public uint Milliseconds { get; init; }

    /// <summary>Percent.</summary>
    [StorageKey("dodge_chance_bonus")] public int Bonus { get; init; }

    /// <summary>Later applications only make the effect last longer.</summary>
    [StorageKey("dont_increase_value")] public bool OnlyProlongs { get; init; }

    protected override bool Changes(UnitStat stat, int levelIndex) => stat == UnitStat.DodgeChance;

    public override bool IsSettledAtStart => true;

    protected override uint GetBearerId(in ActionContext context) => CastOnSelf ? context.Command.OwnerId : context.TargetId;

    public override uint GetDuration(int levelIndex) => GameLogicFacade.ToSteps(Milliseconds);

    public override uint GetTurns(int levelIndex) => AllButLast(GetDuration(levelIndex));

    public override StatChange GetChange(GameState state, StatEffect effect) => StatChange.Adding(Bonus);

    public override StatChange GetLastChange(StatEffect effect) => effect.Change;

    public override void Merge(StatEffect present, StatEffect newcomer)
    {
        var added = (DodgeChanceModEffectData)newcomer.Data;
        present.Prolong(GameLogicFacade.ToSteps(added.Milliseconds), OnlyProlongs ? 0 : added.Bonus);
    }

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Duration ? DescriptionText.Seconds(Milliseconds) : null;
}
