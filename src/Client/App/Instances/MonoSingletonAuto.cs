namespace Vorsk.Client;

/// <summary>Is made and removed by code, on a root object of its own.</summary>
public abstract class MonoSingletonAuto<T> : MonoSingletonBase where T : MonoSingletonAuto<T>, new()
{
    public static T? Instance => SingleInstances.Find<T>();

    /// <summary>The object that holds the instance.</summary>
    public static SceneObject? ParentObj => Instance?.Object;

    /// <summary>The name of the object that holds the instance.</summary>
    protected virtual string HolderName => typeof(T).FullName!;

    protected virtual bool SurvivesLoads => true;

    /// <summary>Makes an instance, even if there is one.</summary>
    public static T CreateInstance()
    {
        var instance = new SceneObject(typeof(T).Name).Add<T>(static made =>
        {
            made.Object.Name = made.HolderName;
            made.Object.SurvivesLoads = made.SurvivesLoads;
            SingleInstances.Set(made);
        });
        instance.Init();
        return instance;
    }

    public static void DestroyInstance()
    {
        if (Instance is not { } instance) return;
        instance.Clear();
        SingleInstances.Remove<T>();
        instance.Object.Destroy();
    }
}
