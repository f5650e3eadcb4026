using System.Linq;
using Microsoft.CodeAnalysis;

namespace KelGameLogic.Generator;

/// <summary>One field of a class that is carried from step to step.</summary>
sealed class ItemField
{
    readonly IFieldSymbol symbol;
    readonly bool isCollection, isFresh, isItem;

    public ItemField(IFieldSymbol symbol)
    {
        this.symbol = symbol;
        Name = symbol.AssociatedSymbol?.Name ?? symbol.Name;
        isCollection = symbol.Type.Name is "StepList" or "StepMap";
        isFresh = CarriedFields.Has(symbol, "FreshAttribute") || CarriedFields.Has(symbol.AssociatedSymbol, "FreshAttribute");
        isItem = CarriedFields.IsItem(symbol.Type);
    }

    public string Name { get; }

    bool HasOwnCopy => symbol.Type.Name is "TrackedValue" or "StateSlot";

    ITypeSymbol[] Elements => ((INamedTypeSymbol)symbol.Type).TypeArguments.ToArray();

    public string CopyStatement()
    {
        if (isFresh) return isCollection ? $"{Name}.Clear();" : $"{Name} = default!;";
        if (isCollection)
            return CarriedFields.IsItem(Elements.Last())
                ? $"pool.CopyItems(from.{Name}, {Name});"
                : $"{Name}.CopyFrom(from.{Name});";
        if (HasOwnCopy) return $"{Name}.CopyFrom(from.{Name}, pool);";
        return isItem ? $"{Name} = pool.Copy(from.{Name});" : $"{Name} = from.{Name};";
    }

    /// <summary>Why the field can't be carried, if it can't.</summary>
    public DiagnosticDescriptor? Fault()
    {
        bool writable = !symbol.IsReadOnly
            && symbol.AssociatedSymbol is not IPropertySymbol { SetMethod: null or { IsInitOnly: true } };
        if (!writable && !isCollection) return Problem.ReadOnly;
        if (isFresh || HasOwnCopy || isItem) return null;
        bool carried = isCollection
            ? Elements.All(e => CarriedFields.IsItem(e) || CarriedFields.IsShared(e))
            : CarriedFields.IsShared(symbol.Type);
        return carried ? null : Problem.NotCarried;
    }
}
