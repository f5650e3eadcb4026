using System.Globalization;

namespace Vorsk.Client;

/// <summary>Fights a mission as if the server were far away, without any network.</summary>
public sealed class FarServerTest : Diagnostic
{
    static readonly uint[] team = [101, 201, 302];

    /// <param name="mission">Numbers up to a hundred mean the first missions of the story.</param>
    public void Fight(string mission)
    {
        var data = ClientMstDataManager.Instance;
        if (!data.IsLoaded) data.Load();
        if (!uint.TryParse(mission, CultureInfo.InvariantCulture, out uint number)
            || data.GetData<KelGameLogic.MissionData>(TrialRoom.MissionOf(number)) is not { } found)
        {
            Log.Warning("Please enter the number of a mission, such as 1.");
            return;
        }
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(TrialRoom.Create(data, found.Id, team, autoPlay: true));
        SingleInstances.Set(new WantedClient(CLIENT_MANAGER.LOCAL));
        Scene.Load("BattleScene");
    }
}
