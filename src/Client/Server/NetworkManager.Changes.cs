using net.tamrel.vorsk.schema;

namespace endpoint;

public sealed partial class NetworkManager
{
    // What an answer says has changed, for whoever keeps it.
    public Action<DiffByIdMessageT>? ChallengeDiffCallBack { get; set; }
    public Action<EnergyDiffMessageT>? EnergyDiffCallBack { get; set; }
    public Action<ExpDiffMessageT>? ExpDiffCallBack { get; set; }
    public Action<UserItemDiffMessageT>? ItemDiffCallBack { get; set; }
    public Action<SimpleDiffMessageT>? LevelDiffCallBack { get; set; }
    public Action<DiffByIdMessageT>? TaskDiffCallBack { get; set; }
    public Action<HeroDiffMessageT>? HeroDiffCallBack { get; set; }

    /// <summary>
    /// Rises with every answer that changes something. An answer to a question from before may be older than that.
    /// </summary>
    public int ChangesHeard { get; private set; }

    /// <summary>Nobody hears of changes any more.</summary>
    public void ClearCallBacks()
    {
        ChallengeDiffCallBack = TaskDiffCallBack = null;
        EnergyDiffCallBack = null;
        ExpDiffCallBack = null;
        ItemDiffCallBack = null;
        LevelDiffCallBack = null;
        HeroDiffCallBack = null;
    }

    /// <summary>
    /// Tells of all changes that came with an answer. The order matters, since items may name values that others name too.
    /// </summary>
    public void DiffResponse(DiffResultMessageT changes)
    {
        ChangesHeard++;
        Tell("Challenge", changes.Challenge, ChallengeDiffCallBack);
        Tell("Energy", changes.Energy, EnergyDiffCallBack);
        Tell("Experience", changes.Exp, ExpDiffCallBack);
        Tell("Item", changes.Item, ItemDiffCallBack);
        Tell("Level", changes.Level, LevelDiffCallBack);
        Tell("Task", changes.Task, TaskDiffCallBack);
        Tell("Hero", changes.Hero, HeroDiffCallBack);
    }

    static void Tell<T>(string kind, List<T>? changes, Action<T>? callback) where T : class
    {
        if (changes is not { Count: > 0 }) return;
        Log.Info($"{kind} Changed!");
        foreach (var change in changes)
            if (change is not null) callback?.Invoke(change);
    }
}
