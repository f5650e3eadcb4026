using System.Collections;
using KelGameLogic;
using net.tamrel.vorsk.schema.hero;

namespace Vorsk.Client;

/// <summary>Sends a team into the battle of the chosen mission.</summary>
public static class MissionStart
{
    /// <summary>Who is on the field first, and the others in the order in which they change places with him.</summary>
    static readonly int[] Order = [1, 0, 2];

    /// <summary>
    /// Whether somebody is in the room of the next battle. Nobody is if the server has refused to tell of the team: then the next
    /// try asks again.
    /// </summary>
    public static bool HasTeam => BattleRoomInfoDataManager.Instance.Data.PlayerInfoDataList.Count > 0;

    /// <summary>
    /// Puts the chosen team into the room of the next battle: a step for routines. The server sends the team that it knows, so it
    /// must have heard of all changes first.
    /// </summary>
    public static IEnumerator FillWithOwnTeam()
    {
        BattleRoomInfoDataManager.Instance.Data.PlayerInfoDataList = [];
        var teams = OwnTeams.Instance;
        List<long> team;
        do
        {
            yield return teams.Settle();
            if (!teams.IsSettled) yield break;
            team = [.. Enumerable.Range(0, OwnTeams.Places).Select(slot => teams[slot].ID)];
            foreach (long hero in team) Heroes.Instance.Want(hero);
            // Another mission that the player chooses meanwhile may take him away from here.
            while (team.Exists(Heroes.Instance.IsOnItsWay) || MissionChoice.Instance.IsUnderWay) yield return null;
        }
        // The team that is chosen by now goes: the server gives experience to no other.
        while (!teams.IsSettled || team.Where((hero, slot) => hero != teams[slot].ID).Any());
        if (team.Exists(static hero => hero != 0 && Heroes.Instance.Find(hero) is null)) yield break;
        MainUI.Instance?.RestoreMission();
        Fill(BattleRoomInfoDataManager.Instance.Data, [.. team.Select(Heroes.Instance.Find)]);
        // Tried once more after a bad line, it would end the battle that begins now.
        BattleRoomInfoDataManager.Instance.Farewell?.Cancel();
    }

    /// <param name="team">The heroes by their places; null for an empty one.</param>
    public static void Fill(BattleRoomInfoData room, IReadOnlyList<UserHeroT?> team)
    {
        var account = App.UserData.AccountLogin;
        var power = new HeroPower(App.Tables, ClientMstDataManager.Instance);
        room.RoomID = BattleRoomInfoData.SINGLE_PLAYER_ROOM_ID;
        room.IsAutoPlay = AutoPlayChoice.IsOn;
        room.PlayerInfoDataList =
        [
            new()
            {
                PlayerID = 1,
                UserName = account.DisplayName,
                FriendID = $"{account.UserID}",
                HeroList = [.. Order.Select(place => team.ElementAtOrDefault(place)).Where(hero => hero is { Id: > 0 })
                    .Select(hero => power.GenerateHeroData(hero!)).OfType<HeroData>()],
            },
        ];
    }

    /// <summary>The application leaves home for the battle.</summary>
    public static void Begin(object caller, BattleSimulation.Mode mode = BattleSimulation.Mode.Singleplayer)
    {
        AudioManager.Instance.PlayUIEffect(UIAudioCollection.BRAWL_BUTTON);
        EventSystem.Instance?.Broadcast(ConstEvents.Home_BattlePressed, caller,
            BattleRoomInfoDataManager.Instance.Data.MissionID, mode);
    }
}
