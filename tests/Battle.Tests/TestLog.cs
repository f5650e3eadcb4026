using System.Runtime.CompilerServices;

namespace KelGameLogic.Tests;

/// <summary>
/// Fails the test in which the battle logs an error that nobody expects.
/// A test that expects some opens a capture and looks at <see cref="Capture.Lines"/>.
/// </summary>
sealed class TestLog : LogicLog
{
    static readonly AsyncLocal<Capture?> current = new();

    [ModuleInitializer]
    internal static void Install() => Init(new TestLog());

    public static Capture Expect() => current.Value = new Capture();

    public override void LogInfo(string text) => current.Value?.Lines.Add(text);
    public override void LogWarning(string text) => current.Value?.Lines.Add(text);

    public override void LogError(string text)
    {
        if (current.Value == null) throw new InvalidOperationException("Unexpected error line: " + text);
        current.Value.Lines.Add(text);
    }

    public sealed class Capture : IDisposable
    {
        public List<string> Lines { get; } = [];

        public void Dispose() => current.Value = null;
    }
}
