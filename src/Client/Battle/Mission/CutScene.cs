using KelGameLogic;

namespace Vorsk.Client;

/// <summary>A scene of its own, which is seen in place of the battle while a level is introduced.</summary>
[Needs(typeof(Timeline))]
public sealed class CutScene : Component
{
    BattleActors actors = null!;

    /// <summary>The battle at the beginning of the scene.</summary>
    [NotAuthored] public GameState State { get; set; } = null!;

    /// <summary>For the events of its clips.</summary>
    public void PlaySound(string sound) => actors.Play(sound);

    internal void End()
    {
        ShowBattle(true);
        Object.Destroy();
    }

    protected override void Created()
    {
        actors = Scene.Get<BattleActors>()!;
        var timeline = Get<Timeline>()!;
        new AssetsController(actors, State).Init(timeline);
        ShowBattle(false);
        timeline.Play();
    }

    /// <summary>The battle may have brought its own figures of those who are seen here.</summary>
    protected override void Update() => ShowFoes(false);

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
