namespace KelGameLogic;

/// <summary>
/// PERF: units give themselves the same few commands all the time, so each is made once and kept until its place is
/// needed. Results never depend on what is kept.
/// </summary>
sealed class StandingOrders(MstDataManager data)
{
    const int Places = 1024;

    readonly PlayerActionData?[] orders = new PlayerActionData?[Places];

    public PlayerActionData Get(uint actionId, Entity owner, uint targetId, FVector targetPosition, bool isQuickCast)
    {
        ref var order = ref orders[(actionId * 31 + owner.Id * 7 + targetId) % Places];
        if (order == null || order.ActionId != actionId || order.OwnerId != owner.Id || order.PlayerId != owner.PlayerId
            || order.TargetId != targetId || order.TargetPosition != targetPosition || order.IsQuickCast != isQuickCast)
        {
            order = new PlayerActionData(data, actionId, owner.Id, owner.PlayerId, targetId, targetPosition, tag: 0, isQuickCast)
            {
                IsStandingOrder = true,
            };
        }
        return order;
    }
}
