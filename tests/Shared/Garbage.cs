namespace Vorsk.Tests;

/// <summary>Measures what code allocates.</summary>
static class Garbage
{
    const int Rounds = 5;

    /// <summary>
    /// The bytes that something allocates on this thread whenever it is done. The least of some rounds counts: the runtime makes
    /// things of its own, and a collection for another thread takes what this one has in store, as if it had been used.
    /// </summary>
    public static long Of(Action act)
    {
        long least = long.MaxValue;
        for (int round = 0; round < Rounds; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            act();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
