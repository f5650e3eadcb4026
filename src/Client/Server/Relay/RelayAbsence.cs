using KelGameLogic;

namespace endpoint;

/// <summary>
/// A player who doesn't come to a battle after all. He only shows himself in its room and goes, so that nobody waits for him.
/// </summary>
public sealed class RelayAbsence(BattleRoomInfoData room) : RelayClientInstance(room, "", ClientPartyInfo.MaxPartySize)
{
    protected override void OnJoinedRoom(uint playerId) => Disconnect();

    /// <summary>The others hear of it later, and he needn't.</summary>
    protected override void OnFailed(GameCreationFailure failure) => Log.Info($"The room doesn't know yet: {failure.StatusCode}");
}
