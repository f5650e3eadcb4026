using Vorsk.Client;
using Vorsk.Engine;

namespace Vorsk.Game;

/// <summary>Plays one mission.</summary>
sealed class MissionRun : IGamePart
{
    const float SecondsBetweenShots = 5;

    readonly GameHost host;
    readonly GameOptions options;
    float untilShot = SecondsBetweenShots;
    int shots;

    public MissionRun(GameHost host, GameOptions options)
    {
        (this.host, this.options) = (host, options);
        var data = ClientMstDataManager.Instance;
        SampleMission.PutInto(data);
        data.IsLoaded = true;
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(SampleMission.CreateRoom(options.Auto));
        host.Scene.Load("BattleScene");
    }

    public void Update(float seconds)
    {
        bool isOver = ClientManager.Instance?.GameLogic is { IsRunning: false, Room: not null };
        untilShot -= seconds;
        if (options.Shots is { } folder && (isOver || untilShot <= 0))
        {
            untilShot += SecondsBetweenShots;
            host.Window.SavePng(Path.Combine(folder, isOver ? "result.png" : $"{++shots * SecondsBetweenShots:000}.png"));
        }
        if (isOver && options.ExitAtEnd) host.Window.Closing = true;
    }
}
