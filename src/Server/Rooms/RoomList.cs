using System.Collections.Concurrent;
using System.Security.Cryptography;
using KelGameLogic;
using Microsoft.AspNetCore.Http;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>All battles of several players that run on this server.</summary>
sealed class RoomList(Realm realm)
{
    const int Most = 50, MostInFreeRoom = 4;

    static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(5);

    /// <summary>Players who are slow may be a minute behind.</summary>
    static readonly SocketLimits Limits = new(LargestFrame: 4 * 1024, FramesInSecond: 60, Waiting: 1200);

    readonly ConcurrentDictionary<string, RoomTask> rooms = [];
    readonly CancellationTokenSource end = new();

    /// <summary>Read while the server starts, which doesn't wait for them.</summary>
    readonly Task<BattleRecords> records = Task.Run(() => new BattleRecords(realm.BattleFolder));

    public int Count => rooms.Count;

    public RoomTask? Find(string? match) => rooms.GetValueOrDefault(match ?? "");

    /// <summary>The battle that a player fights in, or is awaited at.</summary>
    public RoomTask? Of(long player) =>
        rooms.Values.FirstOrDefault(task => !task.Room.IsOver && task.Room.Awaits(player));

    /// <summary>The host pays.</summary>
    /// <returns>The id of the match.</returns>
    public string Open(Party party)
    {
        if (rooms.Count >= Most && !realm.Developer) throw new SocketRefusal(ResponseCode.INVALID_DATA);
        var battles = records.Result;
        var mission = realm.Tables.GetMissionMaster(party.Mission)!;
        string match = RandomNumberGenerator.GetHexString(16, lowercase: true);
        var info = realm.Change(party.Host.Player, turn =>
        {
            Fees.Pay(turn, match, ItemIds.Energy, mission.EnergyCost ?? 0);
            return RoomInfos.Of(turn, party, mission, match);
        });
        Seat[] seats = [.. party.Members.Select((member, index) => new Seat(info.PlayerInfoDataList[index], member.Player))];
        Open(match, info, seats, battles, result => MatchResults.Keep(realm, info, seats, mission, result));
        return match;
    }

    RoomTask Open(string match, BattleRoomInfoData info, Seat[] seats, BattleRecords battles, Action<GameFinishedData?> ended)
    {
        var task = new RoomTask(
            tell => new(info, seats, battles, 0, tell, ended) { SendsHashes = realm.Developer }, realm.Clock, realm.Log);
        rooms[match] = task;
        _ = Run(match, task);
        return task;
    }

    /// <summary>A room for developers, without a party. Whoever comes first opens it, and nobody earns anything there.</summary>
    RoomTask OpenFreely(RelayJoin join)
    {
        var numbers = Enumerable.Range(1, join.MaxPlayers);
        List<PlayerInfoData> players = [.. numbers.Select(number => new PlayerInfoData { PlayerID = (uint)number })];
        var info = new BattleRoomInfoData { RoomID = join.Room, RandomSeed = 1, PlayerInfoDataList = players };
        Seat[] seats = [.. players.Select(player => new Seat(player, account: 0))];
        return Open(FreeMatch(join), info, seats, records.Result, _ => { });
    }

    static string FreeMatch(RelayJoin join) => $"free {join.Room}";

    /// <summary>In a task of its own, not in that of the request that has opened the room.</summary>
    Task Run(string match, RoomTask task) => Task.Run(async () =>
    {
        await task.Run(end.Token);
        rooms.TryRemove(match, out _);
    });

    public async Task Answer(HttpContext context)
    {
        long player = realm.PlayerOf(context.Request);
        bool mayOpen = realm.Developer && (player != 0 || Realm.IsHere(context));
        using var socket = new FrameSocket(await context.WebSockets.AcceptWebSocketAsync(), Limits);
        RoomTask? room = null;
        await socket.Run(frame =>
        {
            var (code, text) = RelayFrame.Read(frame);
            if (code == RelayCode.Join && room is null) room = Enter(player, socket, RelayJoin.FromJson(text), mayOpen);
            else room?.Take(socket, code, text);
            if (code == RelayCode.Ping) socket.Send(RelayFrame.Write(RelayCode.Pong, text));
        }, context.RequestAborted);
        room?.Leave(socket);
    }

    /// <param name="mayOpen">Whether he may also go into a room without a party.</param>
    RoomTask? Enter(long player, FrameSocket socket, RelayJoin? join, bool mayOpen)
    {
        if (join is not null && Find(join, mayOpen) is { } room && room.Room.Info.RoomID == join.Room)
        {
            room.Enter(player, socket);
            return room;
        }
        socket.Send(RelayFrame.Write(RelayCode.JoinRefused));
        return null;
    }

    RoomTask? Find(RelayJoin join, bool mayOpen)
    {
        if (join.Match is { Length: > 0 } || !mayOpen || join.MaxPlayers is 0 or > MostInFreeRoom) return Find(join.Match);
        lock (rooms) return Find(FreeMatch(join)) ?? OpenFreely(join);
    }

    /// <summary>Ends all battles. Their players hear that these don't count. One that hangs holds nobody up for long.</summary>
    public Task Close()
    {
        end.Cancel();
        return Task.WhenAny(Task.WhenAll(rooms.Values.Select(room => room.Over)), Task.Delay(LongestEnd));
    }
}
