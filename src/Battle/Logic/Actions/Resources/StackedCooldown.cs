namespace KelGameLogic;

/// <summary>The action has charges. Used ones come back with time, or all at once through an event.</summary>
public sealed class CooldownWithStackData : CooldownData
{
    [StorageKey("skill_stack_count")] public uint StackCount { get; init; }

    /// <summary>Charges come back one by one. Otherwise all come back together once the last one is used.</summary>
    [StorageKey("is_cd_independent")] public bool RechargesSingly { get; init; }

    /// <summary>By level, not by level index: the first entry is for heroes that haven't learned the action.</summary>
    [StorageKey("skill_stack_count_lvl_values")] public SkillProgressionData<uint>? StackCountByLevel { get; init; }

    /// <summary>What players read over the hero while no charge is left.</summary>
    [StorageKey("empty_charges_visual")] public BattleHintType EmptyChargesVisual { get; init; }

    public uint GetStackCount(uint level) => SkillProgressionData<uint>.ValueAt(StackCountByLevel, (int)level, StackCount);

    public override ActionResource CreateResource(GameState state, uint actionId, int levelIndex, UnitEntity owner) =>
        Create<StackedCooldown>(state, actionId, levelIndex, owner);
}

public sealed partial class StackedCooldown : ActionResource
{
    [Dump("StackCount")] public uint StackCount { get; private set; }
    [Dump("DataStackCount")] public uint MaxStackCount { get; private set; }

    public new CooldownWithStackData Data => (CooldownWithStackData)base.Data;

    /// <summary>In steps.</summary>
    public uint Length => Data.GetSteps(LevelIndex);

    public override void Init(uint actionId, int levelIndex, ActionResourceData data, UnitEntity owner)
    {
        base.Init(actionId, levelIndex, data, owner);
        StackCount = MaxStackCount = Data.GetStackCount((owner as HeroEntity)?.GetSkillLevel(actionId) ?? 0);
    }

    public override void Next(GameState state)
    {
        base.Next(state);
        if (state.Tag >= CooldownStartStep + Length) Recharge(state);
        if (Data.CountRefunds(state, Owner) != 0) Refill();
        if (Data.StartListener is not { } listener) return;
        foreach (ref readonly var e in listener.Hear(state))
            if (IsOwn(e) && listener.Names(e.Context.ActionId) && Use(state) && !listener.HearsAll) break;
    }

    void Recharge(GameState state)
    {
        if (!Data.RechargesSingly)
        {
            if (StackCount == 0) Refill();
        }
        else if (StackCount < MaxStackCount)
        {
            StackCount++;
            CooldownStartStep = StackCount == MaxStackCount ? 0 : state.Tag;
        }
    }

    /// <returns>Whether the cooldown begins with this use.</returns>
    bool Use(GameState state)
    {
        if (StackCount == 0)
        {
            LogicLog.Error("stack count is 0");
            return false;
        }
        bool begins = StackCount == (Data.RechargesSingly ? MaxStackCount : 1);
        if (begins) CooldownStartStep = state.Tag;
        StackCount--;
        IsActionStarted = false;
        return begins;
    }

    public override bool IsBlocking(GameState state) => StackCount == 0;

    public override bool IsLastCharge(GameState state) => IsActionStarted && StackCount == 1;

    public override void Refill() => StackCount = MaxStackCount;

    public override ActionResourceSnapshot TakeSnapshot() => base.TakeSnapshot() with { StackCount = StackCount };

    public override void RestoreSnapshot(in ActionResourceSnapshot snapshot)
    {
        base.RestoreSnapshot(snapshot);
        StackCount = snapshot.StackCount;
    }
}
