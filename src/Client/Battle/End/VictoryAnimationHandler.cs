using System.Numerics;

namespace Vorsk.Client;

/// <summary>The heroes cheer. Fewer than three stand closer together.</summary>
public sealed class VictoryAnimationHandler : BattleEndHandler
{
    const int FullTeam = 3;
    static readonly string[] starSounds = ["interface/star", "interface/star-2", "interface/star-3"];

    [Child] readonly SceneObject stars = null!;

    public Sprite? MissingStar { get; set; }

    protected override void Created()
    {
        base.Created();
        for (int i = End.Stars; i < stars.Children.Count; i++) stars.Children[i].Get<Image>()!.Sprite = MissingStar;
    }

    /// <summary>Only stars that were won are heard.</summary>
    /// <param name="star">From 1.</param>
    public void OnStarLanded(int star)
    {
        if (star <= End.Stars && SoundClip.Find(starSounds[star - 1]) is { } sound) AudioManager.Instance.PlayEffect(sound);
    }

    protected override Vector3 GetPosition(int index, int heroes) => heroes < FullTeam ? GetCenterPosition(index) : base.GetPosition(index, heroes);

    /// <summary>The middle between the first stand and another one.</summary>
    public Vector3 GetCenterPosition(int index)
    {
        if (Stands.Count < FullTeam)
        {
            Log.Error("Character transform reference count < 3");
            return Vector3.Zero;
        }
        Vector3 first = Stands[0].Transform.LocalPosition, other = Stands[index == 0 ? 1 : 2].Transform.LocalPosition;
        return ((first + other) / 2) with { Z = first.Z };
    }
}
