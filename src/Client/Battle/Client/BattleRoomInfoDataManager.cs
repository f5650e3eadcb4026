using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Who fights where in the present or next battle. Screens fill it, battle clients read it.</summary>
public sealed class BattleRoomInfoDataManager
{
    public static BattleRoomInfoDataManager Instance => SingleInstances.Get<BattleRoomInfoDataManager>();

    public BattleRoomInfoData Data { get; private set; } = new();

    public void SetBattleRoomInfoData(BattleRoomInfoData data) => Data = data;
}
