using System.Collections;

namespace Vorsk.Engine;

/// <summary>Objects in drawing order. A loop over it makes no garbage.</summary>
public readonly struct ObjectList(List<SceneObject> items) : IReadOnlyList<SceneObject>
{
    public int Count => items.Count;
    public SceneObject this[int index] => items[index];
    public List<SceneObject>.Enumerator GetEnumerator() => items.GetEnumerator();
    IEnumerator<SceneObject> IEnumerable<SceneObject>.GetEnumerator() => items.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => items.GetEnumerator();
}

/// <summary>Components of one object; the first is its transform. A loop over it makes no garbage.</summary>
public readonly struct ComponentList(List<Component> items) : IReadOnlyList<Component>
{
    public int Count => items.Count;
    public Component this[int index] => items[index];
    public List<Component>.Enumerator GetEnumerator() => items.GetEnumerator();
    IEnumerator<Component> IEnumerable<Component>.GetEnumerator() => items.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => items.GetEnumerator();
}
