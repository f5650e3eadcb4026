using KelGameLogic;

namespace Vorsk.Client.Tests;

/// <summary>
/// What the server of a battle has sent: three players fight side by side, and an order of one of them comes late.
/// </summary>
sealed class RecordedBattle
{
    public const int Length = 320;

    static readonly Lazy<RecordedBattle> recorded = new(static () => new());
    readonly List<string> broadcasts = [];

    RecordedBattle()
    {
        var data = ClientMstDataManager.Instance;
        var server = new GameLogicFacade(data, isServer: true) { HashLogging = true };
        server.StartBattle(Room(), 52);
        for (int i = 0; i < Length; i++)
        {
            Assert.True(server.IsRunning, $"The battle is over after {i} steps.");
            if (server.Current.Mission.IsLevelRunning) foreach (var player in server.Players) Play(player, server);
            if (i == 200) server.Inbox.Add(new(data, server.Heroes[0].Model.MoveActionId, server.Heroes[0].Id, 1, 0, new(3, 3),
                server.ServerStep - 8, server.ServerStep - 10, false));
            broadcasts.Add(server.ProduceBroadcast());
        }
    }

    public static RecordedBattle Get() => recorded.Value;

    /// <summary>As the server wrote them, with the digest of each step.</summary>
    public IReadOnlyList<string> Broadcasts => broadcasts;

    /// <param name="teams">Of the players; all are in the first one without it.</param>
    public static BattleRoomInfoData Room(params uint[] teams) => new()
    {
        RoomID = "three",
        MissionID = BattleData.YardGate,
        PlayerInfoDataList =
        [
            .. new uint[] { 101, 201, 302 }.Select((hero, index) => new PlayerInfoData
            {
                PlayerID = (uint)index + 1,
                TeamID = teams.ElementAtOrDefault(index),
                UserName = $"Player {index + 1}",
                HeroList = [TrialRoom.Raise(ClientMstDataManager.Instance, hero, level: 3)],
            }),
        ],
    };

    static void Play(PlayerEntity player, GameLogicFacade server)
    {
        if (server.Current.Find<PlayerState>(player.Id) is not { IsAutoBattle: false }) return;
        server.Inbox.Add(new(server.Data, player.AutoPlayOnAction!.ActionId, player.Id, player.Id, 0, default, server.ServerStep,
            server.ServerStep - 1, false));
    }
}
