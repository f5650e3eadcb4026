using System.Globalization;
using System.Security.Cryptography;
using endpoint;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.Data.Sqlite;
using net.tamrel.vorsk.schema;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>Takes requests from their envelopes, has them answered and packs the answers.</summary>
sealed class RequestHandler(Realm realm, EnvelopeKeys keys)
{
    static readonly FormOptions OneField = new() { ValueCountLimit = 1 };

    /// <summary>Held while something changes. Whoever came upon the players' file in use would sleep for 150 ms.</summary>
    readonly Lock changing = new();

    public async Task Answer(HttpContext context)
    {
        if (context.Request.Method != HttpMethods.Post || Find(context.Request.Path) is not { } request)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        if (await ReadData(context) is not { } data)
        {
            context.Response.StatusCode = StatusCodes.Status413PayloadTooLarge;
            return;
        }
        if (Answer(request, context, data) is not { } said)
        {
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            return;
        }
        byte[] answer = PlainTable.Write(said);
        context.Response.ContentType = "application/octet-stream";
        context.Response.ContentLength = answer.Length;
        await context.Response.Body.WriteAsync(answer, context.RequestAborted);
    }

    /// <summary>Some clients write two slashes.</summary>
    static Request? Find(PathString path) =>
        path.Value!.Split('/', StringSplitOptions.RemoveEmptyEntries) is ["api" or "debug", var name]
            ? RequestTable.Find(name)
            : null;

    /// <returns>Null for a form that holds more than it may.</returns>
    static async Task<string?> ReadData(HttpContext context)
    {
        if (!context.Request.HasFormContentType) return "";
        try
        {
            return (await new FormFeature(context.Request, OneField).ReadFormAsync(context.RequestAborted))["data"].ToString();
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    /// <returns>
    /// Null for what can't be kept now. It is no refusal: clients ask again and lose nothing, such as a battle that was won.
    /// </returns>
    BaseMessageResponseT? Answer(Request request, HttpContext context, string data)
    {
        BaseMessageResponseT answer;
        string asker = "Player 0";
        try
        {
            RequireVersion(context.Request.Headers["v"].ToString());
            if (request.NeedsSameContent) RequireContent(context.Request.Headers["a"].ToString());
            if (request.ForDevelopers && !(realm.Developer && Realm.IsHere(context))) Turn.Refuse(INVALID_ACTION);
            answer = Answer(request, context.Request, Unpack(data), ref asker);
            answer.Data = [.. keys.PackResponse([.. answer.Data.Select(part => (byte)part)]).Select(part => (sbyte)part)];
        }
        catch (Refusal refusal)
        {
            answer = new() { Result = (int)refusal.Code };
        }
        catch (SqliteException e) when (Database.MayPass(e))
        {
            realm.Log.Warning($"{request.Path}: {e.Message}");
            return null;
        }
        catch (Exception e)
        {
            realm.Log.Warning($"{request.Path}: {e}");
            answer = new() { Result = (int)ERROR };
        }
        realm.Log.Info($"{asker}: {request.Path} {(NETWORKCONSTANTS)answer.Result}");
        answer.CurrentTime = realm.Now.ToString(CultureInfo.InvariantCulture);
        answer.AssetVersion = realm.Content.AssetVersion;
        return answer;
    }

    /// <summary>Only who is behind can help himself with an update. Revisions have no order.</summary>
    void RequireVersion(string client)
    {
        if (client == realm.Version) return;
        Turn.Refuse(Number(client) < Number(realm.Version) ? FORCE_UPDATE : UNKNOWN_CLIENT_VERSION);

        static Version? Number(string version) => Version.TryParse(version.Split('+')[0], out var number) ? number : null;
    }

    /// <param name="client">Empty if he doesn't know yet what he has.</param>
    void RequireContent(string client)
    {
        if (client.Length > 0 && client != realm.Content.AssetVersion) Turn.Refuse(DATA_VERSION_MISSMATCH);
    }

    byte[] Unpack(string data)
    {
        try
        {
            return keys.UnpackRequest(Convert.FromBase64String(data));
        }
        catch (Exception e) when (e is CryptographicException or FormatException)
        {
            throw new Refusal(INVALID_INPUT);
        }
    }

    /// <summary>The answer before it is packed.</summary>
    /// <param name="asker">Who has asked, as soon as that is known, and in the end what his gifts held: for the log.</param>
    BaseMessageResponseT Answer(Request request, HttpRequest http, byte[] payload, ref string asker)
    {
        using var inLine = request.Changes ? changing.EnterScope() : default;
        using var transaction = realm.Database.Begin(request.Changes);
        long player = Tokens.PlayerOf(transaction, http) ?? 0;
        if (player == 0 && !request.Open) Turn.Refuse(AUTH_FAILED);
        var turn = new Turn(realm, transaction, player, $"{http.Scheme}://{http.Host}", realm.Now);
        if (player != 0) asker = $"Player {player} ({turn.Name})";
        var repeats = request.Changes && player != 0 ? new Repeats(turn, request.Path, http.Headers["r"].ToString()) : null;
        if (repeats?.Find() is { } given) return given;

        byte[] table = request.Answer(turn, payload);
        var answer = new BaseMessageResponseT { Data = [.. table.Select(part => (sbyte)part)], Diff = turn.Notes };
        repeats?.Keep(answer);
        transaction.Commit();
        if (turn.Gifts.Count > 0) asker += $" got {string.Join(", ", turn.Gifts)}";
        return answer;
    }
}
