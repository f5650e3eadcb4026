using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Finds the look of a mission by the name of its battle record.</summary>
public sealed class MissionLooks(Templates templates, MstDataManager data)
{
    static readonly MissionLook Plain = new();

    /// <summary>Of a name such as "yard-gate/2106", the first part names the look and the second one its variants.</summary>
    public MissionLook Find(uint id)
    {
        string[] path = (data.TableOf(typeof(MissionData))?.NameOf(id) ?? "").Split('/');
        string name = $"missions/{path[0]}";
        if (templates.Find(name) == null) return Plain;
        var look = templates.Load<MissionLook>(name);
        return path.Length == 1 ? look : templates.Load<MissionVariants>("missions/variants").Apply(look, path[1]);
    }
}
