namespace KelGameLogic;

/// <summary>The cause of a state, hit or effect: the command, its target, and the attacker's numbers at that moment.</summary>
public partial struct ActionContext
{
    public PlayerActionData Command;
    [Dump("TargetPos")] public FVector TargetPosition;

    /// <summary>Id of the target object; 0 when a position is aimed at.</summary>
    [Dump("TargetID")] public uint TargetId;

    /// <summary>Id of the object the hit comes from: the unit that gave the command, or a projectile.</summary>
    [Dump("OwnerID")] public uint SourceId;

    [Dump("TowardsTarget")] public bool TowardsTarget;

    /// <summary>Index of the action's level in the tables of its records.</summary>
    [Dump("LevelIndex")] public int LevelIndex;

    [Dump] public uint SendTag;
    [Dump] public uint ExeTag;

    /// <summary>Where the commanded unit stood when the step of the execution began.</summary>
    public FVector OwnerPosition;

    public AttackData AttackData;

    /// <param name="isTrial">
    /// Nothing may come of it, so nobody's numbers are read: a first reading holds for the step, also where the command is refused.
    /// </param>
    public ActionContext(GameState state, PlayerActionData command, bool isTrial = false)
    {
        Command = command;
        TargetPosition = command.TargetPosition;
        TargetId = command.TargetId;
        NoteTargetPoint(state);
        SourceId = command.OwnerId;
        SendTag = command.SendTag;
        ExeTag = command.ExeTag;
        TowardsTarget = true;
        if (state.Find(SourceId) is not { } owner) return;
        LevelIndex = owner.GetActionLevelIndex(command.ActionId);
        OwnerPosition = owner.Position.Start;
        if (!isTrial && owner is IAttackDataSource source) AttackData = source.GetAttackData(state);
    }

    /// <summary>The same cause for another target, with the source's present numbers.</summary>
    public ActionContext(GameState state, in ActionContext other, uint targetId, FVector targetPosition)
    {
        this = other;
        TargetId = targetId;
        TargetPosition = targetPosition;
        if (state.Find(SourceId) is IAttackDataSource source) AttackData = source.GetAttackData(state);
    }

    /// <summary>
    /// The same command for another target, as a hit of the unit that gave it, with that unit's present numbers.
    /// </summary>
    public readonly ActionContext FromCommander(GameState state, EntityState target) =>
        FromCommander(state, target.Id, target.Position.Start);

    public readonly ActionContext FromCommander(GameState state, uint targetId, FVector targetPosition)
    {
        var direct = this;
        direct.SourceId = Command.OwnerId;
        direct.TowardsTarget = true;
        return new(state, direct, targetId, targetPosition);
    }

    [Dump("ID")] public readonly uint ActionId => Command.ActionId;
    [Dump("IsQuickCast")] public readonly bool IsQuickCast => Command.IsQuickCast;
    [Dump("IsCreatedByPlayer")] public readonly bool IsCreatedByPlayer => Command.IsCreatedByPlayer;
    public readonly ActionData? Action => Command.Action;

    public readonly bool IsFrom(uint objectId) => objectId == SourceId || objectId == Command.OwnerId;

    /// <summary>Where the target stood when the step began, else the aimed position.</summary>
    public readonly FVector TargetPoint(GameState state) =>
        TargetId != 0 && state.Find(TargetId) is { } target ? target.Position.Start : TargetPosition;

    /// <summary>
    /// Commands that name a target come without a position, and most creeps leave the battle in the step in which they fall. What
    /// was meant for them then goes where they stood.
    /// </summary>
    public void NoteTargetPoint(GameState state) => TargetPosition = TargetPoint(state);
}

/// <summary>An object that can tell the numbers with which it attacks.</summary>
public interface IAttackDataSource
{
    AttackData GetAttackData(GameState state);
}
