using System.Globalization;
using System.Net;
using System.Security.Authentication;

namespace endpoint;

/// <summary>Carries one request to the server and brings back the body of its answer.</summary>
sealed class WebPost(ServerLink link)
{
    /// <summary>The texts under these keys tell the player what went wrong.</summary>
    public static readonly WWWErrorInfo
        Unreadable = new("#NETWORK_UNREADABLE", IsHttpError: true, IsNetworkError: false),
        FullDisk = new("#NETWORK_FULL_DISK", IsHttpError: true, IsNetworkError: false),
        NoAnswer = new("#NETWORK_NO_ANSWER", IsHttpError: false, IsNetworkError: true),
        Unreachable = new("#NETWORK_UNREACHABLE", IsHttpError: false, IsNetworkError: true),
        WrongCode = new("#NETWORK_WRONG_CODE", IsHttpError: false, IsNetworkError: true);

    readonly HttpClient client = new(link.Handler, disposeHandler: false) { Timeout = Timeout.InfiniteTimeSpan };

    /// <returns>The body, or what went wrong. The task itself doesn't fail.</returns>
    public Task<(byte[] Body, WWWErrorInfo Trouble)> Send(MessageBase message, TimeSpan patience)
    {
        var network = NetworkManager.Instance;
        string prefix = message.Debug ? NetworkManager.DebugRequests : NetworkManager.Requests;
        byte[] envelope = link.Keys.PackRequest(message.Pack());
        var request = new HttpRequestMessage(HttpMethod.Post, network.GetBaseUrl() + prefix + message.Path)
        {
            Content = new FormUrlEncodedContent([new("data", Convert.ToBase64String(envelope))]),
        };
        var headers = request.Headers;
        headers.Add("p", ((int)network.Platform).ToString(CultureInfo.InvariantCulture));
        headers.Add("r", message.Id);
        headers.AcceptLanguage.Add(new(LocalizationManager.Instance.GetCurrentLanguageInfo().RequestHeaderCode));
        if (network.AppVersion.Length > 0) headers.Add("v", network.AppVersion);
        if (network.AssetVersion is { Length: > 0 } content) headers.Add("a", content);
        if (network.Token.Length > 0) headers.Add("Cookie", $"vk={network.Token}");
        return Task.Run(() => Send(request, patience));
    }

    async Task<(byte[], WWWErrorInfo)> Send(HttpRequestMessage request, TimeSpan patience)
    {
        using var timeOut = new CancellationTokenSource(patience);
        try
        {
            using (request)
            using (var response = await client.SendAsync(request, timeOut.Token))
            {
                if (response.StatusCode == HttpStatusCode.ServiceUnavailable) return ([], FullDisk);
                if (!response.IsSuccessStatusCode) return ([], Unreadable);
                byte[] body = await response.Content.ReadAsByteArrayAsync(timeOut.Token);
                return response.Content.Headers.ContentType?.MediaType switch
                {
                    "application/octet-stream" when body.Length > 0 => (body, default),
                    { } type when type.Contains("text") =>
                        (Convert.FromBase64String(System.Text.Encoding.ASCII.GetString(body)), default),
                    _ => ([], Unreadable),
                };
            }
        }
        catch (OperationCanceledException) { return ([], NoAnswer); }
        catch (FormatException) { return ([], Unreadable); }
        catch (HttpRequestException e)
        {
            Log.Info($"{e.HttpRequestError}: {e.Message}");
            return ([], e.InnerException is AuthenticationException ? WrongCode : Unreachable);
        }
        catch (IOException) { return ([], Unreachable); }
    }
}
