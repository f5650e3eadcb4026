using System.Linq;
using Microsoft.CodeAnalysis;

namespace KelGameLogic.Generator;

/// <summary>A member that is part of the digest of a step.</summary>
static class DumpedMember
{
    /// <summary>One line for each such member of the type; bases write their own.</summary>
    public static string Statements(INamedTypeSymbol type) =>
        string.Concat(type.GetMembers().Select(Statement).OfType<string>().Select(line => $"        {line}\n"));

    static string? Statement(ISymbol member)
    {
        var attribute = member.GetAttributes().FirstOrDefault(a => a.AttributeClass?.Name == "DumpAttribute");
        if (attribute == null) return null;
        string key = attribute.ConstructorArguments.FirstOrDefault().Value as string ?? member.Name;
        return $"writer.Write(\"{key}\", {member.Name}{Shown(member)});";
    }

    static string Shown(ISymbol member)
    {
        var type = member is IFieldSymbol f ? f.Type : ((IPropertySymbol)member).Type;
        return type.Name == "TrackedValue" ? ".End" : "";
    }
}
