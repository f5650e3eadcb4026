using System.Collections.Concurrent;

namespace Vorsk.Client;

/// <summary>The last lines of the log, on a panel of their own.</summary>
[Needs(typeof(Label))]
public sealed class DiagnosticNews : InterfaceComponent
{
    const int Lines = 5, LongestLine = 160;

    readonly ConcurrentQueue<LogEntry> news = new();
    readonly Queue<string> shown = new();
    IDisposable? listening;

    protected override void Created() => listening = Log.Listen(news.Enqueue);

    protected override void Removed() => listening?.Dispose();

    protected override void Update()
    {
        if (news.IsEmpty) return;
        while (news.TryDequeue(out var entry)) shown.Enqueue(Shorten($"{entry.Level}: {entry.Message}"));
        while (shown.Count > Lines) shown.Dequeue();
        Get<Label>()!.Text = string.Join('\n', shown);
    }

    static string Shorten(string text) => text.Length > LongestLine ? text[..LongestLine] + "…" : text;
}
