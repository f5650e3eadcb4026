namespace KelGameLogic;

/// <summary>Hits nobody and only reports an event, for whatever listens to it.</summary>
public sealed class LogicEventSetupData : SkillSetupData<LogicEventSetup>
{
    [StorageKey("logic_event")] public LogicEventType Event { get; init; }
}

public sealed partial class LogicEventSetup : SkillSetupInstance
{
    public override void Begin(GameState state) => state.Post(((LogicEventSetupData)Data).Event, Context, Context.TargetId);
}
