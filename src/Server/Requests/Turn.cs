using System.Diagnostics.CodeAnalysis;
using endpoint;
using net.tamrel.vorsk.schema;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>
/// One request on its way: who asks, when, and what he owns. All that it changes counts together or not at all.
/// </summary>
sealed class Turn(Realm realm, Transaction transaction, long player, string host, long now)
{
    Purse? purse;
    Counters? counters;
    Claims? claims;
    OwnHeroes? heroes;
    OwnMissions? missions;

    public Realm Realm => realm;
    public Transaction Database => transaction;
    public MasterTables Tables => realm.Tables;
    public ServerRules Rules => realm.Rules;

    /// <summary>The id of the player who asks; 0 before the log-in.</summary>
    public long Player => player;

    /// <summary>As the player calls himself. No name holds a line break.</summary>
    public string Name => Database.First($"SELECT name FROM player WHERE id = {Player}", row => row.GetString(0))!;

    /// <summary>Milliseconds since 1970, the same for all that the request does.</summary>
    public long Now => now;

    [field: MaybeNull]
    public Calendar Calendar => field ??= new(Now, realm.Zone);

    public Purse Purse => purse ??= new(this);
    public Counters Counters => counters ??= new(this);
    public Claims Claims => claims ??= new(this);
    public OwnHeroes Heroes => heroes ??= new(this);
    public OwnMissions Missions => missions ??= new(this);

    /// <summary>What came out of gifts that were claimed.</summary>
    public List<Reward> Gifts { get; } = [];

    /// <summary>The same moment for another player, in whose name something happens.</summary>
    public Turn For(long other) => new(realm, transaction, other, host, now);

    /// <summary>What the player's client has to be told of his things.</summary>
    public DiffResultMessageT? Notes => purse?.Notes;

    /// <summary>The address of one of the server's sockets, as this player reaches it.</summary>
    public string Socket(string name) => SocketAddress(host, name);

    /// <param name="host">As in http://name:5055.</param>
    public static string SocketAddress(string host, string name) => $"ws{host["http".Length..]}/{name}";

    [DoesNotReturn]
    public static void Refuse(NETWORKCONSTANTS code) => throw new Refusal(code);
}
