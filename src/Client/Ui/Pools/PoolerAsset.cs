namespace Vorsk.Client;

/// <summary>A fixed number of copies of one template, handed out and taken back.</summary>
public class PoolerAsset : Asset
{
    readonly List<Transform> poolObjects = [], poolObjectsReady = [], poolObjectsUsed = [];
    Transform? poolerObject;

    public Template? PoolObjectTemplate { get; set; }
    public int PoolObjectCount { get; set; }

    /// <summary>Fills the pool, unless it is full already.</summary>
    public void Init(Transform? parent)
    {
        // The copies of an earlier scene have gone with it.
        if (!poolerObject.Alive()) Free();
        if (poolObjects.Count > 0 || parent is null || PoolObjectTemplate is null) return;
        poolerObject = parent;
        for (int i = 0; i < PoolObjectCount; i++)
        {
            var made = PoolObjectTemplate.Create(parent.Object, static made => made.ActiveSelf = false);
            poolObjects.Add(made.Transform);
            poolObjectsReady.Add(made.Transform);
        }
    }

    /// <summary>Hands out the copy that was back first, still inactive; null if all are in use.</summary>
    public Transform? GetFromPool(Action<Transform>? initializer = null)
    {
        if (poolObjectsReady.Count == 0) return null;
        var taken = poolObjectsReady[0];
        poolObjectsReady.RemoveAt(0);
        poolObjectsUsed.Add(taken);
        initializer?.Invoke(taken);
        return taken;
    }

    public T? GetFromPool<T>(Action<Transform>? initializer = null) where T : Component =>
        GetFromPool(initializer)?.Object.Get<T>();

    /// <summary>Takes a copy back; anything else is left alone.</summary>
    public void ReturnToPool(Transform? used)
    {
        if (used is null || !poolObjectsUsed.Remove(used)) return;
        used.Object.SetParent(poolerObject!.Object);
        used.Object.ActiveSelf = false;
        poolObjectsReady.Add(used);
    }

    public void ReturnToPool(SceneObject used) => ReturnToPool(used.Transform);

    /// <summary>Destroys all copies. The pool can be filled again.</summary>
    public void Free()
    {
        foreach (var made in poolObjects)
        {
            if (!made.Alive()) continue;
            made.Object.ActiveSelf = false;
            made.Object.Destroy();
        }
        poolObjects.Clear();
        poolObjectsReady.Clear();
        poolObjectsUsed.Clear();
        poolerObject = null;
    }
}
