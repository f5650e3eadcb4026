namespace Vorsk.Client;

/// <summary>Finds the look of a mission by the id of its battle record.</summary>
public sealed class MissionLooks(Templates templates)
{
    const string Folder = "missions/";
    static readonly MissionLook Plain = new();

    public MissionLook Find(uint id)
    {
        foreach (string name in templates.Names)
            if (name.StartsWith(Folder, StringComparison.Ordinal) && templates.Load<MissionLook>(name) is { } look && look.Id == id) return look;
        return Plain;
    }
}
