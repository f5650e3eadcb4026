using System.Net;
using endpoint;
using Tamrel.Network;
using BaseMessageResponseT = net.tamrel.vorsk.schema.BaseMessageResponseT;

namespace Vorsk.Playing;

/// <summary>What can become of an answer on its way.</summary>
static class Trouble
{
    /// <summary>More than an archive has between two files, where a single one may do no harm.</summary>
    const int TurnedBytes = 100;

    public static async Task<HttpResponseMessage> Spoil(string trouble, HttpResponseMessage answer)
    {
        switch (trouble)
        {
            case "no answer": await Task.Delay(TimeSpan.FromSeconds(10)); return answer;
            case "refused connection": throw new HttpRequestException(HttpRequestError.ConnectionError);
            case "error page": return new(HttpStatusCode.InternalServerError);
        }
        if (trouble is "maintenance" or "unknown log-in" or "new content" or "refusal") return await Reword(trouble, answer);
        byte[] whole = await answer.Content.ReadAsByteArrayAsync();
        var type = answer.Content.Headers.ContentType;
        if (trouble == "nothing more")
            return new(HttpStatusCode.OK) { Content = new StreamContent(new StalledStream(whole[..(whole.Length / 2)])) };
        byte[] spoilt = trouble == "nothing" ? [] : trouble == "half an answer" ? whole[..(whole.Length / 2)] : [.. whole];
        if (trouble == "turned bytes")
            foreach (ref byte turned in spoilt.AsSpan(whole.Length / 2, TurnedBytes)) turned ^= 1;
        return new(HttpStatusCode.OK) { Content = new ByteArrayContent(spoilt) { Headers = { ContentType = type } } };
    }

    /// <summary>The server says something else.</summary>
    static async Task<HttpResponseMessage> Reword(string trouble, HttpResponseMessage answer)
    {
        var said = PlainTable.Read<BaseMessageResponseT>(await answer.Content.ReadAsByteArrayAsync(),
            new(static _ => { }, static _ => { }))!;
        if (trouble == "new content") said.AssetVersion = "other";
        else
            said.Result = (int)(trouble switch
            {
                "maintenance" => NETWORKCONSTANTS.SERVER_IS_IN_MAINTENANCE,
                "unknown log-in" => NETWORKCONSTANTS.AUTH_FAILED,
                _ => NETWORKCONSTANTS.ERROR,
            });
        answer.Content = new ByteArrayContent(PlainTable.Write(said))
        {
            Headers = { ContentType = answer.Content.Headers.ContentType },
        };
        return answer;
    }

    /// <summary>Some bytes come, and then no more, though the connection stands.</summary>
    sealed class StalledStream(byte[] bytes) : MemoryStream(bytes)
    {
        public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default)
        {
            int read = await base.ReadAsync(buffer, cancellationToken);
            if (read == 0) await Task.Delay(Timeout.Infinite, cancellationToken);
            return read;
        }
    }
}
