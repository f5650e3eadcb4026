namespace Vorsk.Client;

/// <summary>
/// Finds what can be pressed by a name such as "Title/Start": the object Start, however deep below the object Title.
/// </summary>
public static class ControlFinder
{
    /// <summary>The frontmost active object of this name; null if there is none.</summary>
    public static SceneObject? Find(Scene scene, string path) => Search(scene.Roots, path.Split('/'));

    static SceneObject? Search(ObjectList among, ReadOnlySpan<string> names)
    {
        for (int i = among.Count - 1; i >= 0; i--)
        {
            var candidate = among[i];
            if (!candidate.ActiveInHierarchy) continue;
            bool fits = candidate.Name == names[0];
            if (fits && names.Length == 1) return candidate;
            if ((fits ? Search(candidate.Children, names[1..]) : null) is { } below) return below;
            if (Search(candidate.Children, names) is { } deeper) return deeper;
        }
        return null;
    }
}
