namespace KelGameLogic;

/// <summary>
/// A hero walks as the player commanded, straight on until another state takes over. The direction is the one that the
/// player saw, however late the command comes.
/// </summary>
public sealed partial class DirectedSpeedMoveState : MoveWithSpeedState
{
    [Dump] FVector direction;

    public override FInt SpeedPerStep(GameState state) => AtPace(GameLogicFacade.PerStep(Data.Speed), state);

    public override StateInstance Next(GameState state)
    {
        var mover = state.Find(Owner.Id)!;
        var position = mover.Position.Start;
        if (state.Tag == StartStep)
        {
            var from = IsFirstState ? PositionAtSending(Context.SendTag, state) : position;
            direction = (Context.TargetPoint(state) - from).Normalized;
            Enter(state);
        }
        var next = state.Mission.Map.ClampToMap(position, position + direction * SpeedPerStep(state), mover.CollisionRadius);
        if (next != position) mover.MoveTo(next, direction);
        return this;
    }
}
