using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>The first screen of home, from which all ways lead.</summary>
public sealed class HomeUI : GameScreen
{
    public void OnStoryModePressed()
    {
        var room = BattleRoomInfoDataManager.Instance;
        room.Choose(App.Tables.Of<MissionMaster>()[0], NavigateTo.WorldSelect);
        Ask(new GetUserTeamList(), answer =>
        {
            var team = answer.TeamList[0];
            MissionStart.Fill(room.Data, [team.UserHero1, team.UserHero2, team.UserHero3]);
            Ask(new StartMission(room.Mission!.Id, 0), _ => MissionStart.Begin(this));
        });
    }

    protected override void Enter(object? kept) => Hub.ClearBackButtonList();
}
