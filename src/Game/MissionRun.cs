using System.Diagnostics;
using KelGameLogic;
using Vorsk.Client;
using Vorsk.Engine;

namespace Vorsk.Game;

/// <summary>Plays one mission, and by request takes pictures of it.</summary>
sealed class MissionRun : IGamePart
{
    const float SecondsBetweenShots = 5;
    const int ShortNumbers = 100;
    const uint FirstMission = 1101;

    static readonly uint[] team = [101, 201, 302];

    readonly GameHost host;
    readonly GameOptions options;
    float untilShot = SecondsBetweenShots;
    int shots;
    readonly long loadStart;
    bool runs;

    /// <exception cref="FormatException">There is no such mission.</exception>
    public MissionRun(GameHost host, GameOptions options)
    {
        (this.host, this.options) = (host, options);
        Core.App.UserData.LoadFromLocal();
        var data = ClientMstDataManager.Instance;
        data.Load();
        uint mission = (uint)(options.Mission ?? 1);
        if (mission is > 0 and < ShortNumbers) mission += FirstMission - 1;
        if (data.TableOf(typeof(MissionData))?.Ids.Contains(mission) != true) throw new FormatException($"There is no mission {options.Mission}.");
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(TrialRoom.Create(data, mission, team, options.Auto || AutoPlayChoice.IsOn));
        new SceneObject("App").Add<Core.EventSystem>(events =>
        {
            events.Object.SurvivesLoads = true;
            events.Subscribe(nameof(Core.ConstEvents.BattleCleanup_EndAnimation), (_, _, _) => Finish());
            events.Subscribe(nameof(Core.ConstEvents.Battle_Aborted), (_, _, _) => Leave());
            events.Subscribe(nameof(Core.ConstEvents.Battle_Room_Error), (_, _, _) => Leave());
        });
        loadStart = Stopwatch.GetTimestamp();
        host.Scene.Load("BattleScene");
    }

    public void Update(float seconds)
    {
        if (!runs && ClientManager.Instance is { ClientTag: > 0 })
        {
            runs = true;
            Log.Info($"The battle runs after {Session.MillisecondsSinceStart} ms and loaded in {Stopwatch.GetElapsedTime(loadStart).TotalMilliseconds:0} ms");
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
        if (options.Shots is { } folder) host.Window.SavePng(Path.Combine(folder, name));
    }
}
