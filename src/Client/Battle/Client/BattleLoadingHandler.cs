using System.Collections;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// The loading screen inside the battle scene: a bar for a player alone, or a card for each of several players.
/// </summary>
public sealed class BattleLoadingHandler : InterfaceComponent
{
    [Child] readonly SceneObject single = null!;
    [Child] readonly SceneObject gathering = null!;
    [Child] readonly MultiplayerLoadingHandler several = null!;
    [Child("Single/Progress")] readonly ProgressBarUI progress = null!;
    bool hasLoaded;

    /// <summary>Loads all that the battle needs.</summary>
    /// <param name="rehearse">What a worker does at the same time.</param>
    public IEnumerator SinglePlayerMain(BattleRoomInfoData roomData, Action rehearse)
    {
        Show(alone: true);
        var rehearsal = Task.Run(rehearse);
        yield return ClientMstDataManager.Instance.LoadVisualAsync(roomData, progress, loadingInbackground: false);
        while (!rehearsal.IsCompleted) yield return null;
        // The battle itself tells the player what is wrong with its room.
        if (rehearsal.Exception is { } fault) Log.Warning($"The rehearsal broke down: {fault.InnerException!.Message}");
        hasLoaded = true;
    }

    /// <summary>Several players load; their cards come with the first word from the relay.</summary>
    public void InitMultiplayerLoading() => (single.ActiveSelf, gathering.ActiveSelf) = (false, true);

    public void OnReceiveLoadingData(LoadingBroadcastData message)
    {
        Show(alone: false);
        several.OnReceiveLoadingData(message);
    }

    public void OnMultiplayerLoadingFinished() => hasLoaded = true;

    /// <summary>
    /// The screen goes with the battle's first picture: until some steps have come, there is nothing to be seen behind it.
    /// </summary>
    protected override void Update()
    {
        if (hasLoaded && ClientManager.Instance is not { ClientTag: 0 }) Object.ActiveSelf = false;
    }

    void Show(bool alone)
    {
        gathering.ActiveSelf = false;
        single.ActiveSelf = alone;
        several.Object.ActiveSelf = !alone;
    }
}
