using KelGameLogic;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Who fights where in the present or next battle. Screens fill it, battle clients read it.</summary>
public sealed class BattleRoomInfoDataManager
{
    public static BattleRoomInfoDataManager Instance => SingleInstances.Get<BattleRoomInfoDataManager>();

    public BattleRoomInfoData Data { get; private set; } = new();

    /// <summary>The mission that the player chose; null for a battle that came without a choice.</summary>
    public MissionMaster? Mission { get; private set; }

    /// <summary>Where he chose it.</summary>
    public NavigateTo Origin { get; private set; }

    /// <summary>Nobody says anything before this battle.</summary>
    public bool SkipsDialogue { get; private set; }

    public void SetBattleRoomInfoData(BattleRoomInfoData data) => Data = data;

    /// <summary>Begins anew with a mission that the player has chosen.</summary>
    public void Choose(MissionMaster mission, NavigateTo origin, bool skipsDialogue = false)
    {
        (Mission, Origin, SkipsDialogue) = (mission, origin, skipsDialogue);
        Data = new() { MissionID = (uint)(mission.ClientMissionId ?? 0) };
    }

    public void Clear() => (Data, Mission, Origin, SkipsDialogue) = (new(), null, NavigateTo.None, false);
}
