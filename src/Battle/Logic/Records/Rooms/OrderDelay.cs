namespace KelGameLogic;

/// <summary>
/// How late orders of several players may be. An order looks back at the world that its sender saw, also when its step runs again
/// for another one that is late. With fewer worlds a server would fight another battle than the players.
/// </summary>
public static class OrderDelay
{
    /// <summary>How late an order may come.</summary>
    public const uint Latest = 25;

    /// <summary>
    /// For how much later than its sending it may be meant. A client that stood still hurries after the others from up to 50 steps
    /// behind, and its orders still have their way to go.
    /// </summary>
    public const uint Farthest = 75;

    /// <summary>Steps that a server keeps. A client that runs ahead of it needs as many more.</summary>
    public const uint Worlds = Latest + Farthest + 2;

    public static bool IsInTime(PlayerActionData order, uint serverStep) =>
        order.ExeTag + Latest >= serverStep && order.SendTag + Farthest >= order.ExeTag;
}
