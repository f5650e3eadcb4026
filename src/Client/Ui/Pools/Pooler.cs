namespace Vorsk.Client;

/// <summary>
/// Keeps copies of one object below itself and hands out those that nobody uses, making more when there is none.
/// </summary>
public sealed class Pooler : Component
{
    readonly List<PoolObject> poolObjects = [];
    Func<SceneObject, SceneObject>? copy;

    /// <summary>Begins anew with so many copies of an object.</summary>
    public void Init(int count, PoolObject template) => Init(count, template.Object.Clone);

    public void Init(int count, Template template) => Init(count, parent => template.Create(parent));

    /// <summary>Takes a copy into use. Its user gives it back with <see cref="PoolObject.Death"/>.</summary>
    public SceneObject GetPoolObject()
    {
        // One that its user put below something else was destroyed with that.
        poolObjects.RemoveAll(static known => known.Destroyed);
        var idle = poolObjects.Find(static known => !known.IsAlive) ?? Add();
        idle.Spawn();
        return idle.Object;
    }

    /// <param name="make">Makes one below an object.</param>
    public void Init(int count, Func<SceneObject, SceneObject> make)
    {
        copy = make;
        poolObjects.Clear();
        for (int i = 0; i < count; i++) Add().Death();
    }

    PoolObject Add()
    {
        var made = (copy ?? throw new InvalidOperationException($"The pool {Object.Path} has no object to copy yet."))(Object);
        var added = made.Get<PoolObject>() ?? throw new InvalidOperationException($"{made.Name} can't be pooled.");
        made.Transform.LocalScale = System.Numerics.Vector3.One;
        added.PoolerTransform = Transform;
        poolObjects.Add(added);
        return added;
    }
}
