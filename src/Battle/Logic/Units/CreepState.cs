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
            foreach (var passive in LearnedActions) StartPassive(passive, state);
        }
        base.Advance(state);
    }

    protected override void Die(GameState state)
    {
        if (Entity.Model.DeathActionId is not 0 and var action)
        {
            var command = new PlayerActionData(state.Logic.Data, action, Id, PlayerId, Id, Position.Start, state.Tag);
            if (command.Action != null)
            {
                OfferNext(command.CreateFirstState(state, state.Tag + 1), state);
                return;
            }
        }
        var removal = state.Pool.Take<CreepRemovalState>();
        removal.Init(state.Tag, Entity);
        Machine.ForceState(removal, state);
    }
}
