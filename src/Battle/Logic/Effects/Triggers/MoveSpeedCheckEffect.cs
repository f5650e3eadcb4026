namespace KelGameLogic;

public enum MoveSpeedChange
{
    Slowed = 0,
    Hastened = 1,
}

/// <summary>Goes on by whether the target is slowed or hastened.</summary>
public sealed class MoveSpeedCheckData : SkillEffectData<MoveSpeedCheckEffect>
{
    [StorageKey("speed_enum")] public MoveSpeedChange Change { get; init; }

    /// <summary>Whose turn decides when the test is made: the target's, or that of the unit that hits it.</summary>
    [StorageKey("is_checking_target")] public bool WaitsForTarget { get; init; }
    [StorageKey("true_setups")] public SkillSetupData[] SetupsWhenTrue { get; init; } = [];
    [StorageKey("false_setups")] public SkillSetupData[] SetupsWhenFalse { get; init; } = [];

    public override IEnumerable<BaseActionData> Children => [.. SetupsWhenTrue, .. SetupsWhenFalse];

    protected override uint GetBearerId(in ActionContext context) => WaitsForTarget ? context.TargetId : context.Command.OwnerId;
}

public sealed partial class MoveSpeedCheckEffect : TestEffect
{
    public new MoveSpeedCheckData Data => (MoveSpeedCheckData)base.Data;

    public override void Next(GameState state)
    {
        Ended = true;
        if (state.Find(Context.TargetId) is not UnitState unit) return;
        FInt speed = unit.Stats.MoveSpeedModifier;
        bool holds = Data.Change switch
        {
            MoveSpeedChange.Slowed => speed < 1,
            MoveSpeedChange.Hastened => speed > 1,
            _ => false,
        };
        Start(state, Context.FromCommander(state, unit), holds ? Data.SetupsWhenTrue : Data.SetupsWhenFalse);
    }
}
