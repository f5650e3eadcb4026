using System.Collections;
using System.Globalization;
using System.Security.Cryptography;
using net.tamrel.vorsk.schema;
using Tamrel.Network;

namespace endpoint;

/// <summary>Asks the game's server over HTTP. What is under way ends without a word when the game begins anew.</summary>
public sealed class WebServer(ServerLink link) : IServer
{
    /// <summary>So long an answer may take to come, and so long it is until a request that failed is sent again.</summary>
    internal static TimeSpan RetryDelay { get; set; } = TimeSpan.FromSeconds(5);

    readonly WebPost post = new(link);

    public void Send(MessageBase message) => App.RoutineManager.StartRoutine(Carry(message));

    IEnumerator Carry(MessageBase message)
    {
        bool handedBack = false;
        try
        {
            while (message.IsUnderWay)
            {
                var answer = post.Send(message, RetryDelay);
                yield return answer;
                if (!message.IsUnderWay) yield break;
                var trouble = answer.Result.Trouble;
                if (trouble == WWWErrorInfo.NoError)
                {
                    // Whoever hears the answer may send the message again.
                    handedBack = true;
                    if (Deliver(message, answer.Result.Body)) yield break;
                    handedBack = false;
                    trouble = WebPost.Unreadable;
                }
                Log.Warning($"{message.Path}: {trouble}");
                if (++message.Failures >= message.RetryCount)
                {
                    handedBack = true;
                    message.Fail(trouble);
                    yield break;
                }
                yield return Wait.UnscaledSeconds((float)RetryDelay.TotalSeconds);
            }
        }
        finally
        {
            if (!handedBack) message.End();
        }
    }

    /// <returns>False if the server said nothing that can be understood.</returns>
    bool Deliver(MessageBase message, byte[] body)
    {
        if (!MessageTable.TryRead(body, NetworkManager.Log, out BaseMessageResponse response)) return false;
        if (long.TryParse(response.CurrentTime, CultureInfo.InvariantCulture, out long now)) ServerClock.Instance.Set(now);
        var network = NetworkManager.Instance;
        bool isOld = network.AssetVersion is { } known && known != response.AssetVersion;
        network.AssetVersion = response.AssetVersion;
        if (isOld || response.Result != 0)
        {
            message.Renew();
            message.Refuse(isOld ? NETWORKCONSTANTS.DATA_VERSION_MISSMATCH : (NETWORKCONSTANTS)response.Result);
            return true;
        }
        // These count even if the rest can't be used.
        if (response.Diff is { } changes) network.DiffResponse(changes.UnPack());
        try
        {
            return message.Read(link.Keys.UnpackResponse([.. response.GetDataBytes() ?? ArraySegment<byte>.Empty]));
        }
        catch (CryptographicException e)
        {
            Log.Warning($"{message.Path}: {e.Message}");
            return false;
        }
    }
}
