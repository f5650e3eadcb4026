namespace KelGameLogic;

public sealed partial class CreepState : UnitState
{
    public new CreepEntity Entity => (CreepEntity)base.Entity;

    /// <summary>The creep came into the battle in this step.</summary>
    [Fresh] public bool IsNewlySpawned { get; private set; }

    [Dump("isPassiveActivated")] bool isPassiveActivated;

    [Dump("GroupID")] public uint GroupId => Entity.GroupId;
    [Dump("AiID")] uint AiId => Entity.AiId;
    [Dump("creepLevelIndex")] int LevelIndex => Entity.LevelIndex;
    [Dump("isBoss")] int BossValue => Entity.Model.IsBoss;

    public void Init(CreepEntity creep, GameState state)
    {
        Init(creep, creep.SpawnPosition, creep.SpawnFacing == FVector.Zero ? FVector.Down : creep.SpawnFacing);
        IsNewlySpawned = true;
        if (Model.PassiveActionId != 0) LearnedActions.Add(new(Model.PassiveActionId, 1));
        CreateParts(creep, state);
        var idle = state.Pool.Take<UnitAiIdleState>();
        idle.Init(state.Tag, creep);
        PushState(idle, state);
    }

    public override void Advance(GameState state)
    {
        if (!isPassiveActivated)
        {
            isPassiveActivated = true;
            foreach (var passive in LearnedActions) OwnCommand(passive.ActionID, FVector.Zero, tag: 0).StartSkillSetups(state);
        }
        base.Advance(state);
    }

    public override bool CanUseInSilence(uint actionId) =>
        base.CanUseInSilence(actionId) || actionId == Entity.Model.DeathActionId;

    /// <summary>Nothing that was done to it goes on.</summary>
    public override void Die(GameState state)
    {
        ClearEffects();
        var action = OwnCommand(Entity.Model.DeathActionId, Position.Start, state.Tag);
        if (action.Action != null)
        {
            OfferNext(action.CreateFirstState(state, state.Tag + 1), state);
            return;
        }
        var removal = state.Pool.Take<CreepRemovalState>();
        removal.Init(state.Tag, Entity);
        Machine.ForceState(removal, state);
    }
}
