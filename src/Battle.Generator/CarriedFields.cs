using System.Linq;
using Microsoft.CodeAnalysis;

namespace KelGameLogic.Generator;

/// <summary>How the types of fields behave when a world is copied into the next one.</summary>
static class CarriedFields
{
    /// <summary>The type is a class copied with its owner.</summary>
    public static bool IsItem(ITypeSymbol type) => type switch
    {
        ITypeParameterSymbol parameter => parameter.ConstraintTypes.Any(IsItem),
        _ => SelfAndBases(type).Any(t => t.Name == "StateItem" && t.ContainingNamespace.Name == "KelGameLogic"),
    };

    /// <summary>Both worlds may hold the same value, because nobody writes to what it points to.</summary>
    public static bool IsShared(ITypeSymbol type) => type switch
    {
        IArrayTypeSymbol array => IsShared(array.ElementType),
        ITypeParameterSymbol parameter => parameter.HasValueTypeConstraint || parameter.ConstraintTypes.Any(IsShared),
        { SpecialType: not SpecialType.None and not SpecialType.System_Object } or { TypeKind: TypeKind.Enum } => true,
        { IsValueType: true } => type.GetMembers().OfType<IFieldSymbol>().Where(f => !f.IsStatic).All(f => IsShared(f.Type)),
        _ => SelfAndBases(type).Concat(type.AllInterfaces).Any(t => Has(t, "SharedAttribute")),
    };

    public static bool Has(ISymbol? symbol, string attribute) =>
        symbol != null && symbol.GetAttributes().Any(a => a.AttributeClass?.Name == attribute);

    static System.Collections.Generic.IEnumerable<ITypeSymbol> SelfAndBases(ITypeSymbol type)
    {
        for (ITypeSymbol? t = type; t != null; t = t.BaseType) yield return t;
    }
}
