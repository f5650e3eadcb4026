using KelGameLogic;

namespace Vorsk.Client.Tests;

/// <summary>The game's own battle records, and rooms in which heroes play by themselves.</summary>
static class BattleData
{
    public const uint YardGate = 1101;

    /// <summary>Makes the records those of the present test.</summary>
    public static ClientMstDataManager Load()
    {
        var data = ClientMstDataManager.Instance;
        data.Load();
        return data;
    }

    public static BattleRoomInfoData Room(uint mission = YardGate) =>
        TrialRoom.Create(ClientMstDataManager.Instance, mission, [101, 201, 302], autoPlay: true);

    /// <summary>Loads the battle scene and plays it until its battle runs.</summary>
    public static void Begin(this ClientFixture game, BattleRoomInfoData room)
    {
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(room);
        game.Scene.Load("BattleScene");
        game.Until(static () => ClientManager.Instance?.GameLogic is { IsRunning: true }, 1 / 30f);
    }
}
