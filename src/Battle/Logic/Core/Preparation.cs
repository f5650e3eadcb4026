namespace KelGameLogic;

/// <summary>Makes a record ready once, for whichever battle needs it first.</summary>
sealed class Preparation
{
    readonly Lock gate = new();
    bool isDone;

    public void Run(Action prepare)
    {
        lock (gate)
        {
            if (isDone) return;
            prepare();
            isDone = true;
        }
    }
}
