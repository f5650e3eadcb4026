namespace Vorsk.Client;

/// <summary>Stands in a scene file and survives the loading of others. A later one takes the place of an earlier one.</summary>
public abstract class MonoSingleton<T> : MonoSingletonBase where T : MonoSingleton<T>
{
    public static T? Instance => SingleInstances.Find<T>();

    protected override void Created()
    {
        SingleInstances.Set((T)this);
        Object.SurvivesLoads = true;
        Init();
    }
}
