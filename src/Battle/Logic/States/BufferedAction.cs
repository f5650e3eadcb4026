namespace KelGameLogic;

/// <summary>A cast that was refused while a stronger state ran, kept to be tried again. Action id 0: none.</summary>
public struct BufferedAction
{
    public uint ActionId;
    public uint TargetId;

    /// <summary>Zero with a target.</summary>
    public FVector TargetPosition;
    public uint OwnerId;
    public bool IsQuickCast;

    public void Set(in ActionContext context)
    {
        ActionId = context.ActionId;
        TargetId = context.TargetId;
        TargetPosition = TargetId == 0 ? context.TargetPosition : FVector.Zero;
        OwnerId = context.Command.OwnerId;
        IsQuickCast = context.Command.IsQuickCast;
    }

    public void Reset()
    {
        ActionId = TargetId = OwnerId = 0;
        TargetPosition = FVector.Zero;
    }
}
