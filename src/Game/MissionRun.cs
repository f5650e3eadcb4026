using System.Diagnostics;
using endpoint;
using KelGameLogic;
using Vorsk.Client;
using Vorsk.Engine;

namespace Vorsk.Game;

/// <summary>Plays one mission, and by request takes pictures of it.</summary>
sealed class MissionRun : IGamePart
{
    const float SecondsBetweenShots = 5;

    /// <summary>Who fights for one player, and with a player for each.</summary>
    static readonly uint[] team = [101, 201, 302], party = [101, 301, 401];

    readonly GameHost host;
    readonly GameOptions options;
    readonly OwnServer? server;
    float untilShot = SecondsBetweenShots;
    int shots;
    readonly long loadStart;
    bool runs;

    /// <exception cref="FormatException">There is no such mission.</exception>
    /// <exception cref="IOException">The server can't start.</exception>
    /// <param name="server">Has the room in which several players fight.</param>
    public MissionRun(GameHost host, GameOptions options, OwnServer? server)
    {
        (this.host, this.options, this.server) = (host, options, server);
        var data = ClientMstDataManager.Instance;
        data.Load();
        uint mission = TrialRoom.MissionOf((uint)(options.Mission ?? 1));
        if (data.TableOf(typeof(MissionData))?.Ids.Contains(mission) != true)
            throw new FormatException($"There is no mission {options.Mission}.");
        var room = server is null ? TrialRoom.Create(data, mission, team, options.Auto)
            : TrialRoom.CreateTogether(data, mission, party);
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(room);
        new SceneObject("App").Add<Core.EventSystem>(events =>
        {
            events.Object.SurvivesLoads = true;
            events.Subscribe(nameof(Core.ConstEvents.BattleCleanup_EndAnimation), (_, _, _) => Finish());
            events.Subscribe(nameof(Core.ConstEvents.Battle_Aborted), (_, _, _) => Leave());
            events.Subscribe(nameof(Core.ConstEvents.Battle_Room_Error), (_, _, _) => Leave());
        });
        // Whoever comes from home has seen portraits there.
        _ = host.Renderer;
        loadStart = Stopwatch.GetTimestamp();
        if (server is not null)
        {
            // Among several players the room doesn't say it.
            AutoPlayChoice.IsOn = options.Auto;
            Gather(room, server);
        }
        host.Scene.Load("BattleScene");
    }

    /// <exception cref="IOException">The server can't start.</exception>
    static void Gather(BattleRoomInfoData room, OwnServer server)
    {
        try { NetworkManager.Instance.Connect(server.Find().GetAwaiter().GetResult()); }
        catch (NoServerException e) { throw new IOException(e.Message, e); }
        NetworkManager.Instance.UseOwnRooms();
        SimulatedPlayers.Join(room, (byte)party.Length);
    }

    public void Update(float seconds)
    {
        // The room takes as long for its battle as the heroes.
        if (options.FastForward > 1) server?.Clock.Skip(seconds);
        if (!runs && ClientManager.Instance is { ClientTag: > 0 })
        {
            runs = true;
            Log.Info($"The battle runs after {Session.MillisecondsSinceStart} ms "
                + $"and loaded in {Stopwatch.GetElapsedTime(loadStart).TotalMilliseconds:0} ms");
        }
        if (options.Shots == null) return;
        untilShot -= seconds;
        if (untilShot > 0) return;
        untilShot += SecondsBetweenShots;
        Shoot($"{++shots * SecondsBetweenShots:000}.png");
    }

    void Finish()
    {
        Shoot("result.png");
        if (options.ExitAtEnd) host.Window.Closing = true;
    }

    /// <summary>There is nothing beside the mission yet to which the player could go back.</summary>
    void Leave()
    {
        Finish();
        host.Window.Closing = true;
    }

    void Shoot(string name)
    {
        if (options.Shots is { } folder) host.SavePicture(Path.Combine(folder, name));
    }
}
