namespace Vorsk.Server;

/// <summary>
/// Energy comes by itself, one after the other, until the player has as much as his level allows. He may win or buy more.
/// </summary>
/// <param name="At">When the last one came, or waiting for the next one began.</param>
readonly record struct Energy(long Amount, long At)
{
    public Energy Renewed(long now, long cap, long period)
    {
        if (Amount >= cap || At > now) return new(Amount, now);
        long come = (now - At) / period;
        return Amount + come >= cap ? new(cap, now) : new(Amount + come, At + come * period);
    }
}
