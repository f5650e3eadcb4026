using System.Collections;
using System.Security.Cryptography;
using System.Text;
using Tamrel.Network;

namespace Vorsk.Client;

/// <summary>Fetches a short text.</summary>
/// <param name="keys">Those of a text that is signed and enciphered.</param>
public sealed class WebRequestFlow(string url, DataFileKeys? keys = null) : Flow
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    public string Url => url;
    public string DataStr { get; private set; } = "";

    /// <summary>What went wrong; empty if all went well.</summary>
    public string Error { get; private set; } = "";

    protected override IEnumerator Main()
    {
        var fetching = Task.Run(Fetch);
        while (!fetching.IsCompleted) yield return null;
        (DataStr, Error) = fetching.Result;
        if (Error.Length > 0) Log.Error($"{Error} url {url}");
        else Log.Info($"finished request {url}");
    }

    async Task<(string Text, string Error)> Fetch()
    {
        try
        {
            using var client = NetworkManager.Instance.CreateClient();
            using var waiting = new CancellationTokenSource(Patience);
            byte[] body = await client.GetByteArrayAsync(url, waiting.Token);
            return (Encoding.UTF8.GetString(keys?.Unpack(body) ?? body), "");
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or CryptographicException)
        {
            return ("", e.Message);
        }
    }
}
