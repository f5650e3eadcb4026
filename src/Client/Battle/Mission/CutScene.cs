using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// A scene of its own before a level. The battle waits until its timeline is over or the player has seen enough; then the
/// battle's camera takes over from its one.
/// </summary>
[Needs(typeof(Timeline))]
public sealed class CutScene : Component
{
    const float SecondsToSkip = 0.8f;

    [Child] readonly Camera sceneCamera = null!;
    [Child] readonly SkipPanel skipPanel = null!;
    BattleActors actors = null!;

    /// <summary>The battle as it will go on after the scene.</summary>
    [NotAuthored] public GameState State { get; set; } = null!;

    /// <summary>For the events of its clips.</summary>
    public void PlaySound(string sound) => actors.Play(sound);

    protected override void Created()
    {
        actors = Scene.Get<BattleActors>()!;
        var timeline = Get<Timeline>()!;
        new AssetsController(actors, State).Init(timeline);
        timeline.Finished += End;
        skipPanel.Setup(End, SecondsToSkip);
        ClientManager.Instance!.Pause(isBattleFx: true);
        ShowBattle(false);
        timeline.Play();
    }

    /// <summary>The battle may have brought its own figures of those who are seen here.</summary>
    protected override void Update() => ShowFoes(false);

    void End()
    {
        ShowBattle(true);
        MapSingleton.Instance!.PlayerCameraController.GlideFrom(sceneCamera);
        ClientManager.Instance!.Resume(isBattleFx: true);
        Object.Destroy();
    }

    void ShowBattle(bool shown)
    {
        MapSingleton.Instance!.GameplayCamera.Object.ActiveSelf = shown;
        Scene.Get<BattleHud>(inactive: true)?.Object.ActiveSelf = shown;
        ShowFoes(shown);
    }

    void ShowFoes(bool shown)
    {
        if (ClientManager.Instance?.CurrentGameState is not { } state) return;
        foreach (var item in state.Objects)
        {
            if (actors.FindUnit(item.Id) is not { IsHero: false } foe) continue;
            foe.Object.ActiveSelf = shown;
            foe.SkipArrival();
        }
    }
}
