namespace Vorsk.Engine;

public sealed partial class SceneObject
{
    /// <summary>Finds an object below this one by its path, as in "Panel/Title"; active or not.</summary>
    public SceneObject? Find(string path) => Find(path.AsSpan());

    internal SceneObject? Find(ReadOnlySpan<char> path)
    {
        int slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in children)
            if (name.SequenceEqual(child.Name) && (slash < 0 ? child : child.Find(path[(slash + 1)..])) is { } found)
                return found;
        return null;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T wanted) return wanted;
        return null;
    }

    internal Component? Get(Type type)
    {
        foreach (var component in components)
            if (type.IsInstanceOfType(component)) return component;
        return null;
    }

    /// <summary>The first such component of this object or below it, depth first.</summary>
    public T? GetInChildren<T>(bool inactive = false) where T : class
    {
        if (!inactive && !ActiveInHierarchy) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.GetInChildren<T>(inactive) is { } found) return found;
        return null;
    }

    /// <summary>The nearest such component, beginning with this object and going up.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Whether it is the other object or stands somewhere below it.</summary>
    public bool IsWithin(SceneObject? other)
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at == other) return true;
        return false;
    }

    /// <summary>Appends all such components of this object and below it, depth first.</summary>
    public void GetAll<T>(List<T> into, bool inactive = false) where T : class
    {
        if (!inactive && !ActiveInHierarchy) return;
        foreach (var component in components)
            if (component is T wanted) into.Add(wanted);
        foreach (var child in children) child.GetAll(into, inactive);
    }
}
