using System;
using System.Linq;
using Microsoft.CodeAnalysis;

namespace KelGameLogic.Generator;

/// <summary>A compile error, with its place held as plain values so that it can be compared.</summary>
sealed class Problem : IEquatable<Problem>
{
    public static readonly DiagnosticDescriptor NotCarried = Error("KEL001", "Field cannot be carried from step to step",
        "{0} holds objects that two worlds would write to: derive their class from StateItem, "
            + "or mark it [Shared] if it never changes");
    public static readonly DiagnosticDescriptor ReadOnly = Error("KEL002", "Field of a step item is read-only",
        "{0} must be writable, because recycled objects get their values anew");
    public static readonly DiagnosticDescriptor NotPartial = Error("KEL003", "Type is not partial",
        "{0} must be partial and outside other types, so that its copying and dumping can be generated");

    readonly DiagnosticDescriptor descriptor;
    readonly string subject;
    readonly FileLinePositionSpan place;
    readonly Microsoft.CodeAnalysis.Text.TextSpan span;

    public Problem(DiagnosticDescriptor descriptor, ISymbol symbol, string subject)
    {
        this.descriptor = descriptor;
        this.subject = subject;
        var location = symbol.Locations.First();
        place = location.GetLineSpan();
        span = location.SourceSpan;
    }

    public Diagnostic ToDiagnostic() => Diagnostic.Create(descriptor, Location.Create(place.Path, span, place.Span), subject);

    public bool Equals(Problem? other) =>
        other != null && descriptor.Id == other.descriptor.Id && subject == other.subject && place.Equals(other.place);

    public override bool Equals(object? other) => Equals(other as Problem);

    public override int GetHashCode() => subject.GetHashCode();

    static DiagnosticDescriptor Error(string id, string title, string message) =>
        new(id, title, message, "KelGameLogic", DiagnosticSeverity.Error, true);
}
