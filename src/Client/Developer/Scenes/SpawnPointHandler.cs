using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Shows the points of a level at which creeps appear as marks that can be moved, and turns those into points again.
/// </summary>
public sealed class SpawnPointHandler : Component
{
    public Template SpawnPointTemplate { get; set; } = null!;

    public List<SpawnPointEditor> SpawnEditors { get; } = [];

    public SpawnPointEditor CreateSpawnPoint() => Add("SpawnPoint", default);

    public List<SpawnPoint> Save() => [.. SpawnEditors.Select(static editor => editor.Save())];

    /// <summary>Forgets the marks that are there, and makes one for each point.</summary>
    public void Load(LevelData level)
    {
        SpawnEditors.Clear();
        foreach (var point in level.SpawnPoints) Add(point.Name, point.Position);
    }

    public void Clear()
    {
        foreach (var editor in SpawnEditors) editor.Object.Destroy();
        SpawnEditors.Clear();
    }

    SpawnPointEditor Add(string name, FVector place)
    {
        var editor = SpawnPointTemplate.Create(Object).Get<SpawnPointEditor>()!;
        editor.Init(this);
        editor.Object.Name = name;
        editor.Transform.LocalPosition = place.OnGround();
        SpawnEditors.Add(editor);
        return editor;
    }
}

/// <summary>The mark of a point.</summary>
public sealed class SpawnPointEditor : Component
{
    SpawnPointHandler? handler;

    public void Init(SpawnPointHandler owner) => handler = owner;

    public SpawnPoint Save() => new() { Name = Object.Name, Position = Transform.LocalPosition.OnField() };

    /// <summary>A mark that nobody keeps stays.</summary>
    public void Remove()
    {
        if (handler?.SpawnEditors.Remove(this) == true) Object.Destroy();
    }
}
