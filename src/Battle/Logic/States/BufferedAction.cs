namespace KelGameLogic;

/// <summary>A cast that was refused while a stronger state ran, kept to be tried again. Action id 0: none.</summary>
public struct BufferedAction
{
    public uint ActionId;
    public uint TargetId;

    /// <summary>Zero with a target.</summary>
    public FVector TargetPosition;

    /// <summary>The direction of a dash that isn't aimed at a unit; zero for all else.</summary>
    public FVector Way;
    public uint OwnerId;
    public bool IsQuickCast;

    public void Set(ActionStateInstance refused, GameState state)
    {
        var context = refused.Context;
        ActionId = context.ActionId;
        TargetId = context.TargetId;
        TargetPosition = TargetId == 0 ? context.TargetPosition : FVector.Zero;
        Way = TargetId == 0 && refused is DirectionMoveState dash ? dash.AimedWay(state) : FVector.Zero;
        OwnerId = context.Command.OwnerId;
        IsQuickCast = context.Command.IsQuickCast;
    }

    public void Reset()
    {
        ActionId = TargetId = OwnerId = 0;
        TargetPosition = Way = FVector.Zero;
    }
}
