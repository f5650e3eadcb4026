namespace Vorsk.Together.Tests;

/// <summary>
/// Lets the line of a player stand still for one, three, five and nine seconds, and measures how long his hero doesn't obey after
/// that. He sends him somewhere else in every step.
/// </summary>
/// <param name="first">With which of them it begins, so that not all lines stand still at the same time.</param>
sealed class Standstills(HoldingProxy line, int first)
{
    static readonly int[] Seconds = [1, 3, 5, 9];

    readonly List<double> delays = [];
    double until, free;
    uint releasedAt;

    public bool IsOver => delays.Count == Seconds.Length;

    /// <summary>Seconds after each of them.</summary>
    public IReadOnlyList<double> Delays => delays;

    /// <summary>In every frame.</summary>
    public void Update(double now)
    {
        var client = ClientManager.Instance!;
        if (now < until) return;
        if (line.IsHeld)
        {
            line.Release();
            (releasedAt, free) = (client.ClientTag, 0);
        }
        else if (releasedAt == 0)
        {
            line.Hold();
            until = now + Seconds[(first + delays.Count) % Seconds.Length];
        }
        else if (HasObeyed(client))
        {
            delays.Add(free);
            (releasedAt, until) = (0, now + 1);
        }
        // Nobody expects that of a hero who lies on the ground.
        else if (client.CurrentSelectedHeroState is not ({ IsDead: true } or { IsStunned: true })) free += Time.Delta;
    }

    /// <summary>The hero has done something that he was told after the standstill.</summary>
    bool HasObeyed(ClientManager client)
    {
        for (uint step = releasedAt; step <= client.ClientTag; step++)
            foreach (var order in client.GameLogic!.Inbox.ActionsAt(step))
                if (order.PlayerId == client.PlayerId && order.SendTag > releasedAt) return true;
        return false;
    }
}
