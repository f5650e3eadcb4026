/*
 * Fills the offline client with made-up data so that the showdown battle preparation can be shown
 * without a real server. Created sets the user's id, registers answers for the mission and friend
 * requests, and chooses a villain before it keeps ShowDownBattlePrepUI. With Members above 0,
 * Gather follows half a second later and hands party messages straight to PartyManager. Members
 * must be set before Created runs, because the mode is picked there, while IsHost is read only in
 * Gather.
 */
using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.mission;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Lets the gallery show the villains of a day, and a party that gathers to fight one of them.</summary>
[Needs(typeof(HeroSamples))]
public sealed class ShowdownSample : Component
{
    /// <summary>
    /// The same id as the UserID set in Created, as text because the party messages carry ids as
    /// strings; change both together.
    /// </summary>
    const string Me = "7";
    const float GatherSeconds = 0.5f;

    /// <summary>How many are in the party; 0 for a player who fights alone.</summary>
    public int Members { get; set; }

    /// <summary>The player has gathered the party himself.</summary>
    public bool IsHost { get; set; }

    protected override void Created()
    {
        App.UserData.AccountLogin.UserID = 7;
        var server = (OfflineServer)NetworkManager.Instance.Server;
        // The answer is built at each request, so the reset stays 5.21 hours (5 h 12 min 36 s)
        // ahead whenever it is asked for. Rows with the same GroupId form one group.
        server.On<GetShowdownMissionMessage>(static _ => new ResponseGetShowdownMissionT
        {
            ResetAt = (long)(ServerClock.Now.AddHours(5.21) - TimeUtil.Epoch).TotalMilliseconds,
            MissionList = [.. Rows.GroupBy(static row => row.GroupId).Select(static (group, i) => new LimitedMissionGroupT
            {
                GroupId = group.Key,
                IsFeatured = i == 0,
                EntryAvailable = 2,
                EntryLimit = 3,
                MissionList = [.. group.Select(static row =>
                    new LimitedMissionT { MissionId = row.Id, Difficulty = row.Difficulty })],
            })],
        });
        server.On<GetFriendList>(static _ => new ResponseFriendListT
        {
            Friends =
            [
                Friend(0, "Larkspur", 7), Friend(1, "Driftwood", 31), Friend(2, "Oakum", 22, isOnline: false),
                Friend(3, "Copperpot", 28), Friend(4, "Saltmarsh", 26),
            ],
        });
        // Throws if the tables hold no showdown mission. Gather takes the first row too, so the
        // party's mission matches this one.
        var villain = Rows.First();
        BattleRoomInfoDataManager.Instance.Choose(villain, NavigateTo.ShowDown_Solo);
        var info = new ShowDownBattleInfo(Members > 0 ? ShowDownMode.Multiplayer : ShowDownMode.Solo,
            ShouldCreateParty: true, "", villain.Id);
        CoreUI.Instance!.Keep(typeof(ShowDownBattlePrepUI), info);
        if (Members > 0) this.After(GatherSeconds, Gather);
    }

    static IEnumerable<MissionMaster> Rows =>
        App.Tables.Of<MissionMaster>().Where(static row => row.Type == MissionTypes.Showdown);

    void Gather()
    {
        // The order matters, because Take(Members) cuts from the front: 1 leaves only the player
        // himself, 2 adds Driftwood, and 3 or more gives all three.
        List<PlayerInfoT> players =
            [Player(Me, "Mossback", 401, 15, 3), Player("8", "Driftwood", 102, 39, 4), Player("9", "Copperpot", 403, 30, 3)];
        var news = new ResponseJoinPartyT
        {
            PartyId = "K74H2M",
            PartyInfo = new() { PartyId = "K74H2M", MissionId = $"{Rows.First().Id}", HostId = IsHost ? Me : "8" },
            Players = [.. players.Take(Members)],
        };
        PartyManager.Instance.OnPartyMessage(IsHost ? Command.PARTY_CREATE : Command.PARTY_JOIN, PlainTable.Write(news));
        // The third player is in the party only from three members on, so a smaller party gets no
        // ready message.
        if (Members < 3) return;
        players[2].IsReady = true;
        PartyManager.Instance.OnPartyMessage(Command.PARTY_READY, PlainTable.Write(new ResponseReadyPartyT
        {
            PartyId = news.PartyId,
            PartyInfo = news.PartyInfo,
            PlayerInfo = players[2],
        }));
    }

    static FriendStatusT Friend(long id, string name, int level, bool isOnline = true) =>
        new() { UserSummary = new() { UserId = id, DisplayName = name, Level = level, IsOnline = isOnline } };

    static PlayerInfoT Player(string id, string name, uint hero, uint level, uint rank) => new()
    {
        PlayerId = id,
        PlayerName = name,
        HeroId = hero,
        HeroInfo = new() { HeroId = hero, HeroLevel = level, HeroRank = rank },
    };
}
