namespace KelGameLogic;

/// <summary>The action needs a full charge, which grows as its hero fights.</summary>
public sealed class UltimateResourceData : ActionResourceData
{
    /// <summary>Shares of a full charge, gained when the hero is hurt.</summary>
    [StorageKey("on_creep_basic_attack_damage_self")] public FInt ByCreepAttack { get; init; }
    [StorageKey("on_boss_basic_attack_damage_self")] public FInt ByBossAttack { get; init; }
    [StorageKey("on_creep_skill_damage_self")] public FInt ByCreepSkill { get; init; }
    [StorageKey("on_boss_skill_damage_self")] public FInt ByBossSkill { get; init; }

    /// <summary>The event that uses up the charge.</summary>
    [StorageKey("start_listener_data")] public LogEventListenerData? StartListener { get; init; }

    public override ActionResource CreateResource(GameState state, uint actionId, int levelIndex, UnitEntity owner) =>
        Create<UltimateResource>(state, actionId, levelIndex, owner);
}

public sealed partial class UltimateResource : ActionResource
{
    /// <summary>Stands in an action's record for the gain that holds for the whole game.</summary>
    static readonly FInt usualGain = -1;

    /// <summary>By action, the send tag of its last execution that has brought something: each brings it once.</summary>
    readonly StepMap<uint, uint> hits = new();
    readonly StepMap<uint, uint> kills = new();

    /// <summary>From 0 to 1.</summary>
    [Dump("currentChargePercent")] public FInt Charge { get; private set; }

    public new UltimateResourceData Data => (UltimateResourceData)base.Data;

    public override void Next(GameState state)
    {
        base.Next(state);
        foreach (ref readonly var e in state.Events(LogicEventType.OnActionDoDamage))
            if (!IsBlocked(state, e)) AddCharge(GetGainOfDamage(state, e));
        foreach (ref readonly var e in state.Events(LogicEventType.OnActionKill))
            if (IsOwn(e) && e.Context.Action is { } action)
                AddCharge(Gain(e, kills, action.KillCharge, action.EveryKillCharges, state.Logic.GameData.UltimateChargePerKill));
        if (Data.StartListener is not { } listener) return;
        foreach (ref readonly var e in listener.Hear(state))
        {
            if (e.Context.ActionId != ActionId || !IsOwn(e)) continue;
            Charge = FInt.Zero;
            IsActionStarted = false;
        }
    }

    static bool IsBlocked(GameState state, in LogicEvent damage)
    {
        foreach (ref readonly var e in state.Events(LogicEventType.OnBlockUltiCharge))
            if (IsSameUse(e.Context, damage.Context)) return true;
        return false;
    }

    /// <summary>Several uses can share their command.</summary>
    static bool IsSameUse(in ActionContext a, in ActionContext b) =>
        a.ActionId == b.ActionId && a.SendTag == b.SendTag && a.Command.OwnerId == b.Command.OwnerId;

    FInt GetGainOfDamage(GameState state, in LogicEvent e)
    {
        if (IsOwn(e))
            return e.Context.Action is { } action
                ? Gain(e, hits, action.HitCharge, action.EveryHitCharges, state.Logic.GameData.UltimateChargePerHit)
                : FInt.Zero;
        if (e.TargetId != Owner.Id || state.Find(e.Context.Command.OwnerId) is not CreepState attacker) return FInt.Zero;
        bool isAttack = attacker.IsAutoAttack(e.Context.ActionId);
        return attacker.TypeFlag() == ObjectTypeFlag.Boss
            ? isAttack ? Data.ByBossAttack : Data.ByBossSkill
            : isAttack ? Data.ByCreepAttack : Data.ByCreepSkill;
    }

    static FInt Gain(in LogicEvent e, StepMap<uint, uint> gained, FInt gain, bool repeats, FInt usual)
    {
        if (!repeats)
        {
            if (gained.TryGet(e.Context.ActionId, out uint sendTag) && sendTag == e.Context.SendTag) return FInt.Zero;
            gained.Set(e.Context.ActionId, e.Context.SendTag);
        }
        return gain == usualGain ? usual : gain;
    }

    /// <param name="amount">Share of a full charge; it may be negative.</param>
    public void AddCharge(FInt amount) => Charge = FInt.Clamp(Charge + amount, FInt.Zero, FInt.One);

    public override bool IsBlocking(GameState state) => Charge < FInt.One;

    public override void Refill() => Charge = FInt.One;

    public override ActionResourceSnapshot TakeSnapshot() => base.TakeSnapshot() with { UltimateCharge = Charge };

    public override void RestoreSnapshot(in ActionResourceSnapshot snapshot)
    {
        base.RestoreSnapshot(snapshot);
        Charge = snapshot.UltimateCharge;
    }
}
