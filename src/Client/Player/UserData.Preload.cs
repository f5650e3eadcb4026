using Tamrel.Vorsk.GameData.Model;

namespace Core;

public sealed partial class UserData
{
    ThreadTasksFlow? dataPreloadFlow;

    public bool IsDataPreloadRunning => dataPreloadFlow?.IsFlowRunning == true;

    /// <summary>Reads the battles that the player can choose while he still looks around at home.</summary>
    public void StartPreloadFlow()
    {
        var missions = new MissionMstDataTaskInfo(ClientMstDataManager.Instance, collectDependencies: true);
        foreach (var mission in App.Tables.Of<MissionMaster>())
            if (mission is { ClientMissionId: { } id, Type: not (1 or 2) }) missions.AddMission((uint)id);
        dataPreloadFlow = new(withUI: false, "");
        dataPreloadFlow.AddTaskInfo(missions);
        dataPreloadFlow.AllTaskAdded();
        dataPreloadFlow.Start(App.Instance!);
    }
}
