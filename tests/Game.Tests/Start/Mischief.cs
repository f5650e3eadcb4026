namespace Vorsk.Game.Tests;

/// <summary>Stands between the game and its server, and spoils what it is told to.</summary>
sealed class Mischief() : DelegatingHandler(new SocketsHttpHandler { UseProxy = false, UseCookies = false })
{
    readonly Lock gate = new();
    readonly List<(string Path, Func<HttpResponseMessage, Task<HttpResponseMessage>> Spoil)> plans = [];

    /// <summary>The paths that were asked for, in order.</summary>
    public List<string> Asked { get; } = [];

    /// <summary>From now on loses every tenth answer, two in a row so that the game notices, and holds others back.</summary>
    public bool IsUnsteady { get; set; }

    /// <summary>Spoils the next answer to a request whose path contains a text. The server has carried the request out by then.</summary>
    public void Spoil(string path, Func<HttpResponseMessage, Task<HttpResponseMessage>> how)
    {
        lock (gate) plans.Add((path, how));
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
        if (IsUnsteady && number % 20 < 2) throw new HttpRequestException(HttpRequestError.ConnectionError);
        if (IsUnsteady && number % 7 == 0) await Task.Delay(200, cancellationToken);
        return spoil is null ? answer : await spoil(answer).WaitAsync(cancellationToken);
    }
}
