using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Leads a member of a party that has started from its lobby to the battle.</summary>
public static class PartyBattle
{
    /// <summary>The application leaves home for it once its records are there.</summary>
    /// <param name="hero">The hero that the player brings, in full. Those of the others come from the server.</param>
    /// <param name="declined">Happens if the player lacks something for the battle and doesn't want to download it.</param>
    /// <returns>False, with a line in the log, for a party without a battle.</returns>
    public static bool Begin(object caller, ClientPartyInfo party, UserHeroT hero, Action declined)
    {
        if (party.MatchId is not { } match || App.Tables.GetMissionMaster(party.MissionId) is not { } mission)
        {
            Log.Error($"failed to startShowdown because mission {party.MissionId} data is null.");
            return false;
        }
        if (new HeroPower(App.Tables, ClientMstDataManager.Instance).GenerateHeroData(hero) is not { } fighter) return false;
        // The others wait in the room, so nobody talks before this battle.
        MissionChoice.Instance.ChooseMission(mission, NavigateTo.ShowDown_VillainSelection, () =>
        {
            var account = App.UserData.AccountLogin;
            var room = BattleRoomInfoDataManager.Instance.Data;
            (room.RoomID, room.MatchID, room.RandomSeed) = (party.PartyId, match, 1);
            room.PlayerInfoDataList =
                [new() { FriendID = $"{account.UserID}", UserName = account.DisplayName, HeroList = [fighter] }];
            EventSystem.Instance?.Broadcast(ConstEvents.Home_BattlePressed, caller, room.MissionID,
                BattleSimulation.Mode.Showdown_Multi);
        }, skipsDialogue: true, declined);
        return true;
    }
}
