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
    /// The order of the newest word on each value. An answer that others have overtaken on its way may know older ones.
    /// </summary>
    readonly Dictionary<(string Kind, long Id), long> latest = [];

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
        latest.Clear();
    }

    /// <summary>
    /// Tells of all changes that came with an answer. The order matters, since items may name values that others name too.
    /// </summary>
    public void DiffResponse(DiffResultMessageT changes)
    {
        ChangesHeard++;
        Tell("Challenge", changes.Challenge, ChallengeDiffCallBack, static change => change.Id);
        Tell("Energy", changes.Energy, EnergyDiffCallBack);
        Tell("Experience", changes.Exp, ExpDiffCallBack);
        Tell("Item", changes.Item, ItemDiffCallBack, static change => change.ItemId);
        Tell("Level", changes.Level, LevelDiffCallBack);
        Tell("Task", changes.Task, TaskDiffCallBack, static change => change.Id);
        Tell("Hero", changes.Hero, HeroDiffCallBack);

        void Tell<T>(string kind, List<T>? some, Action<T>? callback, Func<T, long>? id = null) where T : class
        {
            if (some is not { Count: > 0 }) return;
            Log.Info($"{kind} Changed!");
            foreach (var change in some)
                if (change is not null && IsNews((kind, id?.Invoke(change) ?? 0), changes.Order)) callback?.Invoke(change);
        }
    }

    bool IsNews((string, long) what, long order)
    {
        if (order < latest.GetValueOrDefault(what)) return false;
        latest[what] = order;
        return true;
    }
}
