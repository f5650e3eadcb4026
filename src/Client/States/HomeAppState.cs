using System.Collections;

namespace AppStates;

/// <summary>The player is at home. A <see cref="NavigateTo"/> names the screen that he finds there.</summary>
public sealed class HomeAppState : State
{
    const string SceneName = "MainScreen";

    /// <summary>Seconds between looks at a battle that goes on without the player.</summary>
    const float LookSeconds = 15;

    /// <summary>After these frames heroes who fought just now are on their stands, with their names below them.</summary>
    const int FramesToStand = 3;

    readonly HomeConnection connection = new();

    /// <summary>The battle that may go on without the player; null once he has heard of its end.</summary>
    string? openMatch;

    public override void OnEnter(Type? previous, object? entry)
    {
        Listen(ConstEvents.Home_BattlePressed,
            (_, _, param) => { if (MissionEntry.Of(param) is { } mission) Next<PreBattleAppState>(mission); });
        Listen(ConstEvents.Home_NeedLazyDLC,
            (_, _, param) => Next<DlcDownloadAppState>(new LazyDownload(param.FirstOrDefault() ?? NavigateTo.WorldSelect)));
        Listen(ConstEvents.Core_BackPressedOnRoot, DefaultCallback.ShowExitAppPrompt);
        IAPManager.Instance.Restore();
        if (previous == typeof(BattleAppState)
            && BattleRoomInfoDataManager.Instance.Data is { IsMultiplayer: true, MatchID: { Length: > 0 } match })
            openMatch = match;
        if (openMatch is not null) Run(AwaitEnd(openMatch));
        Run(Open(entry as NavigateTo? ?? NavigateTo.Main, isFirst: previous == typeof(DlcDownloadAppState)));
    }

    public override void OnExit(Type next) => connection.Close();

    IEnumerator Open(NavigateTo target, bool isFirst)
    {
        yield return DeveloperStart.Main();
        if (isFirst) yield return App.UI.Foresee(nameof(HomeUI));
        // What was there stays until home stands.
        yield return Scene.Current.Load(SceneName, inBackground: true);
        BattleWindow.Restore();
        App.UI.HideAllPagesByLayer(CoreUI.Layers.Menu);
        LoadingOverlay.Hide();
        Scene.Current.Get<MainScreen>()!.Open(target.Path());
        Interface.Current.UnseenFrames = FramesToStand;
        connection.Open();
    }

    /// <summary>His hero may fight on without him, and what he earns is in the account only when that is over.</summary>
    IEnumerator AwaitEnd(string match)
    {
        var look = new ViewMatchResultMessage(match);
        bool goesOn = true;
        look.OnError = (_, code) => goesOn = code == NETWORKCONSTANTS.MATCH_IS_NOT_STARTED;
        look.OnWWWError = null;
        look.OnResponse += _ => goesOn = false;
        while (goesOn)
        {
            yield return Wait.UnscaledSeconds(LookSeconds);
            yield return look.Main();
        }
        openMatch = null;
        Scene.Current.Get<TopBarUI>()?.UpdateInfo();
    }
}
