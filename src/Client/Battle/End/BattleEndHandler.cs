using System.Numerics;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// The scene after a battle. Its animator first closes the picture, then <see cref="OnFadeOutComplete"/> puts the heroes on their
/// stands and lets the clip of the end play; when that is over, <see cref="OnPlayed"/> tells so.
/// </summary>
[Needs(typeof(Animator))]
public class BattleEndHandler : Component
{
    [Child] readonly SceneObject panel = null!;
    [Child("Time/Text")] readonly Label time = null!;

    /// <summary>What happened; set before the scene begins.</summary>
    [NotAuthored] public BattleEnd End { get; set; } = null!;

    /// <summary>What the heroes do.</summary>
    public string HeroClip { get; set; } = "";

    /// <summary>The scene's own clip, after the picture has opened.</summary>
    public string PanelClip { get; set; } = "";
    public SoundClip? Music { get; set; }

    protected EndStage Stage { get; private set; } = null!;

    /// <summary>Whether the scene tells itself how the battle went.</summary>
    protected virtual bool HasWords => true;

    protected string MissionName => LocalizationManager.Text(
        UIDatamanager.Instance.Tables.GetMissionOfBattle(End.MissionId)?.Name ?? $"#mission_name_{End.MissionId}");

    /// <summary>The scene has played to its end.</summary>
    public bool HasPlayed { get; private set; }

    protected override void Created()
    {
        Stage = GetInChildren<EndStage>()!;
        Stage.EndCamera.Object.ActiveSelf = panel.ActiveSelf = false;
        time.Text = $"{End.Duration:mm\\:ss}";
        if (Music != null) AudioManager.Instance.PlayMusicOnce(Music);
    }

    public void OnFadeOutComplete()
    {
        if (ClientManager.Instance is { } client) client.LeaveField();
        // Neither the night nor the mist of a level reaches here.
        new LevelVisualSetting().ApplyToRenderSettings(Scene);
        Stage.EndCamera.Object.ActiveSelf = true;
        panel.ActiveSelf = HasWords;
        for (int i = 0; i < End.Heroes.Count && i < Stands.Count; i++) Place(End.Heroes[i].Figure, i);
        Get<Animator>()!.Play(PanelClip);
    }

    public void OnPlayed()
    {
        if (HasPlayed) return;
        HasPlayed = true;
        EventSystem.Instance?.Broadcast(ConstEvents.BattleCleanup_EndAnimation, this, End.IsVictory);
    }

    /// <summary>Where a hero stands, in the space of the stands.</summary>
    protected virtual Vector3 GetPosition(int index, int heroes) => Stands[index].Transform.LocalPosition;

    protected ObjectList Stands => Stage.Stands.Children;

    void Place(FigureModel model, int index)
    {
        var hero = new SceneObject("Hero", Stands[index]);
        hero.Add<Figure>(figure =>
        {
            figure.Model = model;
            figure.Close = true;
        });
        hero.Transform.Position = Stage.Stands.Transform.ToWorld(GetPosition(index, End.Heroes.Count));
        hero.Get<Animator>()!.Play(HeroClip);
    }
}
