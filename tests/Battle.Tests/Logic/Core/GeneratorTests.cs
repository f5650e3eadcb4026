using KelGameLogic.Generator;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace KelGameLogic.Tests;

public sealed class GeneratorTests
{
    static readonly MetadataReference[] assemblies =
        [.. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Where(path => Path.GetFileName(path) is "System.Runtime.dll" or "System.Private.CoreLib.dll"
                or "System.Collections.dll" or "Vorsk.Battle.dll")
            .Select(path => MetadataReference.CreateFromFile(path))];

    [Theory]
    [InlineData("KEL001", "Other field;")]
    [InlineData("KEL001", "object field;")]
    [InlineData("KEL001", "Other[] field;")]
    [InlineData("KEL001", "Pair field;")]
    [InlineData("KEL001", "readonly StepList<Other> field = new();")]
    [InlineData("KEL001", "readonly StepMap<int, List<int>> field = new();")]
    [InlineData("KEL001", "List<int> Property { get; set; }")]
    [InlineData("KEL002", "readonly int field;")]
    [InlineData("KEL002", "int Property { get; }")]
    [InlineData("", "Record field; Record[] more; string text; (int, Record) pair; int? number; T data;")]
    [InlineData("", "readonly StepList<Record> field = new(); readonly StepMap<int, Item<T>> map = new();")]
    [InlineData("", "Item<T> inner; int Property { get; set; } static readonly Other shared; const int Constant = 1;")]
    [InlineData("", "[Fresh] Other field; [Fresh] readonly StepList<Other> list = new(); [Fresh] Other Property { get; set; }")]
    public void OnlyFieldsThatCanBeCarriedCompile(string expected, string fields) =>
        Assert.Equal(expected, Errors($"partial class Item<T> : StateItem where T : Record {{ {fields} }}"));

    [Theory]
    [InlineData("abstract class Item : StateItem { int field; }")]
    [InlineData("class Outer { abstract partial class Item : StateItem { int field; } }")]
    [InlineData("struct Item { [Dump] public int Field; }")]
    public void TypesThatCannotBeCompletedAreRefused(string item) => Assert.Equal("KEL003", Errors(item));

    static string Errors(string item)
    {
        var source = CSharpSyntaxTree.ParseText($$"""
            using System.Collections.Generic;
            using KelGameLogic;
            namespace Sample;
            {{item}}
            class Other { }
            struct Pair { public int Number; public Other Reference; }
            [Shared] class Record { }
            """, cancellationToken: TestContext.Current.CancellationToken);
        var compilation = CSharpCompilation.Create("Vorsk.Battle.Tests", [source], assemblies,
            new(OutputKind.DynamicallyLinkedLibrary));
        CSharpGeneratorDriver.Create(new StateItemGenerator(), new DumpedStructGenerator())
            .RunGeneratorsAndUpdateCompilation(compilation, out var completed, out var problems,
                TestContext.Current.CancellationToken);
        var errors = problems.IsEmpty ? completed.GetDiagnostics(TestContext.Current.CancellationToken) : problems;
        return string.Join(" ", errors.Where(e => e.Severity == DiagnosticSeverity.Error).Select(e => e.Id).Distinct());
    }
}
