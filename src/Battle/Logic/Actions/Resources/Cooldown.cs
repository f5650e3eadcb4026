namespace KelGameLogic;

/// <summary>After each use the action needs time. Some events shorten it.</summary>
public class CooldownData : ActionResourceData
{
    /// <summary>Milliseconds.</summary>
    [StorageKey("cooldown_duration")] public uint Duration { get; init; }

    /// <summary>Milliseconds that one event takes off the running cooldown.</summary>
    [StorageKey("refund_cd")] public uint Refund { get; init; }
    [StorageKey("start_listener_data")] public LogEventListenerData? StartListener { get; init; }
    [StorageKey("refund_listener_data")] public LogEventListenerData[] RefundListeners { get; init; } = [];

    /// <summary>Only the first event after the start of a cooldown shortens it.</summary>
    [StorageKey("is_trigger_once")] public bool IsRefundedOnce { get; init; }
    [StorageKey("cooldown_duration_lvl_values")] public SkillProgressionData<uint>? DurationByLevel { get; init; }

    public uint GetMilliseconds(int levelIndex) => SkillProgressionData<uint>.ValueAt(DurationByLevel, levelIndex, Duration);

    public uint GetSteps(int levelIndex) => GameLogicFacade.ToSteps(GetMilliseconds(levelIndex));

    public uint RefundSteps => GameLogicFacade.ToSteps(Refund);

    public override ActionResource CreateResource(GameState state, uint actionId, int levelIndex, UnitEntity owner) =>
        Create<Cooldown>(state, actionId, levelIndex, owner);

    public uint CountRefunds(GameState state, UnitEntity owner)
    {
        uint count = 0;
        foreach (var listener in RefundListeners)
            foreach (ref readonly var e in listener.Hear(state))
                if (e.Type == LogicEventType.OnReceiveDamage ? e.TargetId == owner.Id : IsRefunding(e.Context.ActionId)) count++;
        return count;
    }

    bool IsRefunding(uint actionId)
    {
        foreach (var listener in RefundListeners)
            if (listener.Names(actionId)) return true;
        return false;
    }
}

public sealed partial class Cooldown : ActionResource
{
    /// <summary>In steps.</summary>
    [Dump("CooldownInTag")] public uint Length { get; private set; }
    [Dump("RefundedCDInTag")] public uint Refunded { get; private set; }

    public new CooldownData Data => (CooldownData)base.Data;

    public override void Init(uint actionId, int levelIndex, ActionResourceData data, UnitEntity owner)
    {
        base.Init(actionId, levelIndex, data, owner);
        Length = Data.GetSteps(levelIndex);
    }

    public override void Next(GameState state)
    {
        base.Next(state);
        if (HasStarted(state))
        {
            CooldownStartStep = state.Tag;
            Refunded = 0;
            IsActionStarted = false;
        }
        uint refunds = Data.CountRefunds(state, Owner);
        if (Data.IsRefundedOnce) refunds = Refunded == 0 ? Math.Min(1, refunds) : 0;
        Refunded += refunds * Data.RefundSteps;
    }

    bool HasStarted(GameState state)
    {
        if (Data.StartListener is not { } listener) return false;
        foreach (ref readonly var e in listener.Hear(state))
            if (IsOwn(e) && (e.Type != LogicEventType.OnCastEnd || listener.Names(e.Context.ActionId))) return true;
        return false;
    }

    public override bool IsBlocking(GameState state) =>
        CooldownStartStep != 0 && state.Tag + Refunded < CooldownStartStep + Length;

    public override void Refill() => Refunded = Length;
}
