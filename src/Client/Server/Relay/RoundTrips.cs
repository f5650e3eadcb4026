namespace endpoint;

/// <summary>How long the latest messages took to the server and back.</summary>
sealed class RoundTrips
{
    const int Measured = 5;

    readonly Queue<int> latest = [];

    /// <summary>
    /// Milliseconds. A single late answer counts for nothing, but the first quick one tells that a line no longer stands still.
    /// </summary>
    public int Usual { get; private set; }

    public void Add(int milliseconds)
    {
        latest.Enqueue(milliseconds);
        if (latest.Count > Measured) latest.Dequeue();
        int middle = latest.Order().ElementAt(latest.Count / 2);
        Usual = Math.Min(milliseconds, middle);
    }
}
