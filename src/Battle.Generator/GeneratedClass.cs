using System;
using System.Collections.Generic;
using System.Linq;

namespace KelGameLogic.Generator;

/// <summary>What is written for one class. Equal content lets the compiler skip unchanged classes.</summary>
sealed class GeneratedClass(string fileName, string source, List<Problem> problems) : IEquatable<GeneratedClass>
{
    public string FileName => fileName;
    public string Source => source;
    public List<Problem> Problems => problems;

    public bool Equals(GeneratedClass? other) =>
        other != null && fileName == other.FileName && source == other.Source && problems.SequenceEqual(other.Problems);

    public override bool Equals(object? other) => Equals(other as GeneratedClass);

    public override int GetHashCode() => source.GetHashCode();
}
