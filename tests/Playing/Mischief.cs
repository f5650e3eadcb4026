using System.Net;
using endpoint;

namespace Vorsk.Playing;

/// <summary>Stands between the game and its server, and spoils what it is told to.</summary>
public sealed class Mischief() : DelegatingHandler(new SocketsHttpHandler { UseProxy = false, UseCookies = false })
{
    readonly Lock gate = new();
    readonly List<(string Path, Func<HttpResponseMessage, Task<HttpResponseMessage>> Spoil)> plans = [];

    /// <summary>By the requests' ids.</summary>
    readonly Dictionary<string, int> lost = [];

    readonly List<Stream> standing = [];
    readonly TimeSpan patience = WebServer.RetryDelay;

    /// <summary>The paths that were asked for, in order.</summary>
    public List<string> Asked { get; } = [];

    /// <summary>From now on loses every tenth answer, two in a row so that the game notices, and holds others back.</summary>
    public bool IsUnsteady { get; set; }

    /// <summary>So many answers to each request are lost before one arrives. The server has carried it out by then.</summary>
    public int Losses { get; set; }

    /// <summary>How long the answer to each request is on its way.</summary>
    public TimeSpan Slowness { get; set; }

    /// <summary>
    /// Spoils the next answer to a request whose path contains a text. The server has carried the request out by then.
    /// </summary>
    public void Spoil(string path, Func<HttpResponseMessage, Task<HttpResponseMessage>> how)
    {
        lock (gate) plans.Add((path, how));
    }

    /// <inheritdoc cref="Trouble.Spoil"/>
    public void Spoil(string path, string trouble)
    {
        // Nobody has to wait long for what stays away on purpose.
        if (trouble == "no answer") WebServer.RetryDelay = TimeSpan.FromSeconds(1);
        if (trouble == "nothing more") NetworkManager.Instance.DownloadPatience = TimeSpan.FromSeconds(3);
        Spoil(path, answer => Trouble.Spoil(trouble, answer));
    }

    /// <summary>Spoils an answer so often that the player hears of it: once more than the game asks by itself.</summary>
    public void Lose(string path, string trouble)
    {
        for (int i = 0; i < 2; i++) Spoil(path, trouble);
    }

    /// <summary>Cuts the connections that stand.</summary>
    public void Cut()
    {
        lock (gate)
        {
            foreach (var connection in standing) connection.Dispose();
            standing.Clear();
        }
    }

    protected override void Dispose(bool disposing)
    {
        WebServer.RetryDelay = patience;
        base.Dispose(disposing);
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        string path = request.RequestUri!.AbsolutePath;
        Func<HttpResponseMessage, Task<HttpResponseMessage>>? spoil = null;
        int number;
        lock (gate)
        {
            Asked.Add(path);
            number = Asked.Count;
            if (plans.FindIndex(plan => path.Contains(plan.Path)) is >= 0 and var found)
            {
                spoil = plans[found].Spoil;
                plans.RemoveAt(found);
            }
        }
        var answer = await base.SendAsync(request, cancellationToken);
        if (answer.StatusCode == HttpStatusCode.SwitchingProtocols)
        {
            lock (gate) standing.Add(answer.Content.ReadAsStream(cancellationToken));
            return answer;
        }
        if (path.StartsWith("/api", StringComparison.Ordinal)) await Task.Delay(Slowness, cancellationToken);
        if (IsLost(request)) throw new HttpRequestException(HttpRequestError.ConnectionError);
        if (IsUnsteady && number % 20 < 2) throw new HttpRequestException(HttpRequestError.ConnectionError);
        if (IsUnsteady && number % 7 == 0) await Task.Delay(200, cancellationToken);
        return spoil is null ? answer : await spoil(answer).WaitAsync(cancellationToken);
    }

    bool IsLost(HttpRequestMessage request)
    {
        if (!request.Headers.TryGetValues("r", out var id)) return false;
        lock (gate) return (lost[id.First()] = lost.GetValueOrDefault(id.First()) + 1) <= Losses;
    }
}
