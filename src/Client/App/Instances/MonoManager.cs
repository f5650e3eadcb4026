namespace Vorsk.Client;

/// <summary>Stands in a scene file and goes with it. A second one stays without effect.</summary>
public abstract class MonoManager<T> : MonoSingletonBase where T : MonoManager<T>
{
    public static T? Instance => SingleInstances.Find<T>();

    protected override void Created()
    {
        if (Instance is not null) return;
        SingleInstances.Set((T)this);
        Init();
    }
}
