using System.Text.Json;
using System.Text.RegularExpressions;
using KelGameLogic;

namespace Vorsk.ContentBuild.Battle;

/// <summary>How sources call the classes and members of records: "Stun" for StunEffectData, "nextState" for NextState.</summary>
static partial class ShortNames
{
    static readonly ILookup<string, Type> classes = RecordClasses.All.ToLookup(Of);

    /// <summary>Without the words that tell what kind of record it is, since its place in the source tells that.</summary>
    public static string Of(Type recordClass) => Kind().Replace(recordClass.Name, "");

    [GeneratedRegex("(SkillSetup|SkillEffect|Effect|State|Node|Handle|Resource)?(Data|(?<=Node))$")]
    private static partial Regex Kind();

    /// <summary>The id of another record goes by what it stands for.</summary>
    public static string Of(MstMember member)
    {
        string name = member.Name;
        if (member.ReferencedClass != null)
            name = name switch { [.. var many, 'I', 'd', 's'] => many + "s", [.. var one, 'I', 'd'] => one, _ => name };
        return JsonNamingPolicy.CamelCase.ConvertName(name);
    }

    public static Type[] Find(string name, Type expected) => [.. classes[name].Where(type => type.IsAssignableTo(expected))];

    public static IEnumerable<string> All(Type expected) =>
        RecordClasses.All.Where(type => type.IsAssignableTo(expected)).Select(Of).Order();
}
