using System;
using System.Collections.Generic;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace KelGameLogic.Generator;

/// <summary>What is written for one type. Equal content lets the compiler skip unchanged types.</summary>
sealed class GeneratedType : IEquatable<GeneratedType>
{
    readonly string fileName, source;
    readonly List<Problem> problems;

    public GeneratedType(INamedTypeSymbol type, TypeDeclarationSyntax node, string source, List<Problem> problems)
    {
        fileName = type.MetadataName.Replace('`', '_') + ".g.cs";
        this.source = source;
        this.problems = problems;
        if (!node.Modifiers.Any(m => m.Text == "partial") || type.ContainingType != null)
            problems.Add(new(Problem.NotPartial, type, type.Name));
    }

    public void AddTo(SourceProductionContext output)
    {
        foreach (var problem in problems) output.ReportDiagnostic(problem.ToDiagnostic());
        if (problems.Count == 0) output.AddSource(fileName, source);
    }

    public bool Equals(GeneratedType? other) =>
        other != null && fileName == other.fileName && source == other.source && problems.SequenceEqual(other.problems);

    public override bool Equals(object? other) => Equals(other as GeneratedType);

    public override int GetHashCode() => source.GetHashCode();
}
