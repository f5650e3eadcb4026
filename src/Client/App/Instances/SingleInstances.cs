using System.Collections.Concurrent;

namespace Vorsk.Client;

/// <summary>The one instance of each manager. A destroyed one counts as absent.</summary>
public static class SingleInstances
{
    static readonly ConcurrentDictionary<Type, object> OfProgram = new();
    static readonly AsyncLocal<ConcurrentDictionary<Type, object>?> OfTest = new();

    static ConcurrentDictionary<Type, object> All => OfTest.Value ?? OfProgram;

    public static T? Find<T>() where T : class =>
        All.GetValueOrDefault(typeof(T)) is T found and not Component { Destroyed: true } ? found : null;

    /// <summary>The instance of a class that is no component; it is made on first use.</summary>
    public static T Get<T>() where T : class, new() => (T)All.GetOrAdd(typeof(T), static _ => new T());

    public static void Set<T>(T instance) where T : class => All[typeof(T)] = instance;

    public static void Remove<T>() where T : class => All.TryRemove(typeof(T), out _);

    /// <summary>Begins anew without any instance, for the calling test and what it starts; other tests keep theirs.</summary>
    public static void Isolate() => OfTest.Value = new();
}
