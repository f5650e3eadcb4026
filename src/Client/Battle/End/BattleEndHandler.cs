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
    [Child] readonly Label mission = null!;
    [Child("Time/Text")] readonly Label time = null!;

    EndStage stage = null!;

    /// <summary>What happened; set before the scene begins.</summary>
    [NotAuthored] public BattleEnd End { get; set; } = null!;

    /// <summary>What the heroes do.</summary>
    public string HeroClip { get; set; } = "";

    /// <summary>The scene's own clip, after the picture has opened.</summary>
    public string PanelClip { get; set; } = "";
    public SoundClip? Music { get; set; }

    /// <summary>The scene has played to its end.</summary>
    public bool HasPlayed { get; private set; }

    protected override void Created()
    {
        stage = GetInChildren<EndStage>()!;
        stage.EndCamera.Object.ActiveSelf = panel.ActiveSelf = false;
        mission.Key = UIDatamanager.Instance.Tables.GetMissionOfBattle(End.MissionId)?.Name ?? $"#mission_name_{End.MissionId}";
        time.Text = $"{End.Duration:mm\\:ss}";
        if (Music != null) AudioManager.Instance.PlayMusic(Music);
    }

    public void OnFadeOutComplete()
    {
        if (ClientManager.Instance is { } client) client.LeaveField();
        stage.EndCamera.Object.ActiveSelf = panel.ActiveSelf = true;
        for (int i = 0; i < End.Heroes.Count && i < Stands.Count; i++) Place(End.Heroes[i], i);
        Get<Animator>()!.Play(PanelClip);
    }

    public void OnPlayed()
    {
        HasPlayed = true;
        EventSystem.Instance?.Broadcast(ConstEvents.BattleCleanup_EndAnimation, this, End.IsVictory);
    }

    /// <summary>Where a hero stands, in the space of the stands.</summary>
    protected virtual Vector3 GetPosition(int index, int heroes) => Stands[index].Transform.LocalPosition;

    protected ObjectList Stands => stage.Stands.Children;

    void Place(FigureModel model, int index)
    {
        var hero = new SceneObject("Hero", Stands[index]);
        hero.Add<Figure>(figure =>
        {
            figure.Model = model;
            figure.Close = true;
        });
        hero.Transform.Position = stage.Stands.Transform.ToWorld(GetPosition(index, End.Heroes.Count));
        hero.Get<Animator>()!.Play(HeroClip);
    }
}
