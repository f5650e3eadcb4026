using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The room of a battle whose scene was started without the rest of the game.</summary>
[Authored]
public sealed class RoomDataScriptable
{
    public uint Mission { get; set; }
    public uint[] Heroes { get; set; } = [];

    /// <summary>Each hero has a player of his own.</summary>
    public bool IsTogether { get; set; }

    public BattleRoomInfoData RoomData => IsTogether
        ? TrialRoom.CreateTogether(ClientMstDataManager.Instance, Mission, Heroes)
        : TrialRoom.Create(ClientMstDataManager.Instance, Mission, Heroes, autoPlay: false);
}
