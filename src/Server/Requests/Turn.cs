using System.Diagnostics.CodeAnalysis;
using endpoint;

namespace Vorsk.Server;

/// <summary>One request on its way: who asks, when, and what it reads and changes.</summary>
sealed class Turn(Realm realm, Transaction transaction, long player)
{
    public Realm Realm => realm;
    public Transaction Database => transaction;

    /// <summary>The id of the player who asks; 0 before the log-in.</summary>
    public long Player => player;

    /// <summary>Milliseconds since 1970, the same for all that the request does.</summary>
    public long Now { get; } = realm.Now;

    [DoesNotReturn]
    public static void Refuse(NETWORKCONSTANTS code) => throw new Refusal(code);
}
