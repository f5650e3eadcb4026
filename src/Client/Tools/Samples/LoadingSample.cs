using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows the gallery three players who load a battle, and a fourth one who hasn't come.</summary>
public sealed class LoadingSample : Component
{
    const int Parts = 200;

    static readonly int[] loaded = [150, Parts, 40];

    protected override void Started()
    {
        var data = ClientMstDataManager.Instance;
        if (!data.IsLoaded) data.Load();
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(TrialRoom.CreateTogether(data, 8501, [101, 301, 401]));
        LoadingProgressData[] entries = [.. loaded.Select(static (parts,
            index) => new LoadingProgressData { PlayerId = (uint)index + 1, Progress = parts, Total = Parts })];
        Scene.Get<BattleLoadingHandler>()!.OnReceiveLoadingData(new() { Entries = entries });
        var panels = new List<MultiplayerBattleLoadingPanel>();
        Scene.GetAll(panels);
        for (int i = 0; i < panels.Count; i++) panels[i].SetPlayerLoadingData(entries.ElementAtOrDefault(i));
    }
}
