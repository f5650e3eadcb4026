namespace Vorsk.Client;

/// <summary>Shows what a victory has brought, before the heroes who cheer.</summary>
public sealed class BattleResultsMenuPage : GamePage
{
    [Child] readonly SinglePlayerBattleResultHandler singlePlayerHandler = null!;
    [Child] readonly MultiPlayerBattleResultHandler multiPlayerHandler = null!;

    [NotAuthored] public AppStates.PostBattleEntry Battle { get; set; } = null!;

    /// <summary>Stays until the next scene stands.</summary>
    public void FinishResults(NavigateTo nextScene)
    {
        AudioManager.Instance.StartMusicFadeIn(1);
        EventSystem.Instance?.Broadcast(ConstEvents.PostBattle_ResultsFinish, this, nextScene);
    }

    /// <summary>The results can't be left by accident.</summary>
    public override bool Back()
    {
        singlePlayerHandler.CloseNotices();
        return true;
    }

    protected override void Enter(object? kept)
    {
        Scene.SceneLoaded += GoWithScene;
        bool isTogether = BattleSimulation.IsMultiplayer(Battle.Results.BattleMode);
        (singlePlayerHandler.Object.ActiveSelf, multiPlayerHandler.Object.ActiveSelf) = (!isTogether, isTogether);
        if (isTogether) multiPlayerHandler.Init(Battle);
        else singlePlayerHandler.Init(Battle);
    }

    protected override object? Leave()
    {
        Scene.SceneLoaded -= GoWithScene;
        return null;
    }

    void GoWithScene(LoadedScene next) => Close();
}
