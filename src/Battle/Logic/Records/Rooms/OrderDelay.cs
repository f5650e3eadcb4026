namespace KelGameLogic;

/// <summary>
/// How late orders of several players may be. An order looks back at the world that its sender saw, so a server keeps twice as
/// many worlds. With fewer it would fight another battle than the players.
/// </summary>
public static class OrderDelay
{
    /// <summary>Steps that a server keeps. A client that runs ahead of it needs as many more.</summary>
    public const uint Worlds = 52;

    /// <summary>How late an order may come, and for how much later than its sending it may be meant.</summary>
    public const uint Latest = 25;

    public static bool IsInTime(PlayerActionData order, uint serverStep) =>
        order.ExeTag + Latest >= serverStep && order.SendTag + Latest >= order.ExeTag;
}
