using System.Diagnostics;
using System.Globalization;
using KelGameLogic;
using Tamrel.Network;
using Vorsk.Client;
using Vorsk.Engine;
using Vorsk.Server;

/// <summary>
/// Whether the server can fight as many battles of three players at once as it opens: each has a step every 50 ms.
/// </summary>
static class RoomFigures
{
    const int Rooms = 50, Beat = GameLogicFacade.StepMilliseconds, Fight = 20_000, BetweenOrders = 20 * Beat;

    /// <summary>Parties don't begin in the same moment, and each has its slow steps at other times.</summary>
    const int BetweenRooms = 3 * Beat;

    const uint Villain = 8503;

    static readonly uint[] heroes = [101, 301, 401];

    public static IEnumerable<string> Run()
    {
        string folder = ContentFolder.Get(GameUtilities.MstDataFolderName);
        var data = new ClientMstDataManager { GDDataPath = folder };
        data.Load();
        var records = new BattleRecords(folder);
        BattleRoom[] rooms =
            [.. Enumerable.Range(0, Rooms).Select(_ => Open(records, TrialRoom.CreateTogether(data, Villain, heroes)))];
        var times = new List<double>();
        for (long now = 0; now < Fight; now += Beat)
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < Rooms; i++)
                if (now >= i * BetweenRooms) Play(rooms[i], records, now - i * BetweenRooms);
            if (now >= Rooms * BetweenRooms) times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        double middle = times[times.Count / 2], slow = times[times.Count * 99 / 100];
        yield return string.Create(CultureInfo.InvariantCulture,
            $"fifty-rooms-step-ms: {middle:0.0} ms on one core, and {slow:0.0} ms in one step of a hundred");
    }

    static BattleRoom Open(BattleRecords records, BattleRoomInfoData info)
    {
        Seat[] seats = [.. info.PlayerInfoDataList.Select(static player => new Seat(player, player.PlayerID))];
        var room = new BattleRoom(info, seats, records, 0, static (_, _) => { }, static _ => { });
        foreach (var seat in seats)
        {
            room.Enter(seat.Account, 0);
            room.Take(seat, RelayCode.JoinData, "{}", 0);
        }
        return room;
    }

    /// <summary>The players say that they have loaded, and then let their heroes fight by themselves.</summary>
    static void Play(BattleRoom room, BattleRecords records, long now)
    {
        foreach (var seat in room.Seats)
        {
            room.Take(seat, RelayCode.LoadingProgress, new LoadingProgressData { Progress = 1, Total = 1 }.ToJson(), now);
            if (now % BetweenOrders == 0) room.Take(seat, RelayCode.PlayerAction, AutoPlay(room, records, seat.Number), now);
        }
        room.Beat(now);
    }

    static string AutoPlay(BattleRoom room, BattleRecords records, uint player)
    {
        uint step = room.Battle.ServerStep, action = records.GetData<GameMstData>(1)!.AutoPlayOnActionId;
        return new PlayerActionData(records, action, player, player, 0, default, step + 2, step, isQuickCast: false).ToJson();
    }
}
