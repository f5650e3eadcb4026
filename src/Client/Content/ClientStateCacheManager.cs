namespace Vorsk.Client;

/// <summary>Something short-lived of the battle's presentation that is used again once it was cleared.</summary>
/// <remarks>Spare: for code.</remarks>
public interface IClientState
{
    void Clear();
}

/// <summary>
/// Keeps what the presentation of a battle creates many times a second, so that it is used again. Each type has a store of its
/// own, from which the last one put in comes out first.
/// </summary>
public sealed class ClientStateCacheManager
{
    readonly Dictionary<Type, Stack<object>> stateCache = [], statusCache = [];

    /// <summary>Takes a state back that nobody uses any more.</summary>
    public void AddClientStateToCache(IClientState? state)
    {
        if (state is null) return;
        state.Clear();
        Put(stateCache, state);
    }

    /// <summary>A cleared or new state, to be initialised by whoever gets it.</summary>
    public T GetClientState<T>() where T : class, IClientState, new() => Take<T>(stateCache);

    public void AddClientStatusStateToCache(object? status)
    {
        if (status is not null) Put(statusCache, status);
    }

    /// <summary>A new status view or one as it was put in.</summary>
    public T GetStatus<T>() where T : class, new() => Take<T>(statusCache);

    public void Clear()
    {
        stateCache.Clear();
        statusCache.Clear();
    }

    static void Put(Dictionary<Type, Stack<object>> cache, object used)
    {
        if (!cache.TryGetValue(used.GetType(), out var known)) cache.Add(used.GetType(), known = new(16));
        known.Push(used);
    }

    static T Take<T>(Dictionary<Type, Stack<object>> cache) where T : class, new() =>
        cache.TryGetValue(typeof(T), out var known) && known.TryPop(out object? used) ? (T)used : new T();
}
