namespace Vorsk.Client;

/// <summary>Is made when it is first asked for, and again after it was removed.</summary>
public abstract class MonoSingletonLazy<T> : MonoSingletonAuto<T> where T : MonoSingletonLazy<T>, new()
{
    public static new T Instance => SingleInstances.Find<T>() ?? CreateInstance();
}
