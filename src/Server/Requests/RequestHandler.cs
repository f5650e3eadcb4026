using System.Globalization;
using System.Security.Cryptography;
using endpoint;
using Microsoft.AspNetCore.Http;
using net.tamrel.vorsk.schema;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>Takes requests from their envelopes, has them answered and packs the answers.</summary>
sealed class RequestHandler(Realm realm, EnvelopeKeys keys)
{
    public async Task Answer(HttpContext context)
    {
        if (context.Request.Method != HttpMethods.Post || Find(context.Request.Path) is not { } request)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        var form = await context.Request.ReadFormAsync(context.RequestAborted);
        byte[] answer = PlainTable.Write(Answer(request, context.Request, form["data"].ToString()));
        context.Response.ContentType = "application/octet-stream";
        context.Response.ContentLength = answer.Length;
        await context.Response.Body.WriteAsync(answer, context.RequestAborted);
    }

    /// <summary>Some clients write two slashes.</summary>
    static Request? Find(PathString path) =>
        path.Value!.Split('/', StringSplitOptions.RemoveEmptyEntries) is ["api" or "debug", var name] ? RequestTable.Find(name) : null;

    BaseMessageResponseT Answer(Request request, HttpRequest http, string data)
    {
        var answer = new BaseMessageResponseT
        {
            CurrentTime = realm.Now.ToString(CultureInfo.InvariantCulture),
            AssetVersion = realm.AssetVersion,
        };
        try
        {
            if (http.Headers["v"] != realm.Version) Turn.Refuse(NETWORKCONSTANTS.FORCE_UPDATE);
            byte[] table = Answer(request, http, Unpack(data));
            answer.Data = [.. keys.PackResponse(table).Select(part => (sbyte)part)];
        }
        catch (Refusal refusal)
        {
            answer.Result = (int)refusal.Code;
        }
        catch (Exception e)
        {
            realm.Log.Warning($"{request.Path}: {e}");
            answer.Result = (int)NETWORKCONSTANTS.ERROR;
        }
        return answer;
    }

    byte[] Unpack(string data)
    {
        try
        {
            return keys.UnpackRequest(Convert.FromBase64String(data));
        }
        catch (Exception e) when (e is CryptographicException or FormatException)
        {
            throw new Refusal(NETWORKCONSTANTS.INVALID_INPUT);
        }
    }

    byte[] Answer(Request request, HttpRequest http, byte[] payload)
    {
        using var transaction = realm.Database.Begin(request.Changes);
        long player = Tokens.PlayerOf(transaction, http.Cookies["vk"] ?? "") ?? 0;
        if (player == 0 && !request.Open) Turn.Refuse(NETWORKCONSTANTS.AUTH_FAILED);
        byte[] answer = request.Answer(new Turn(realm, transaction, player), payload);
        transaction.Commit();
        return answer;
    }
}
