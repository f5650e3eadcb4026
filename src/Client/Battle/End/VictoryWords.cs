namespace Vorsk.Client;

/// <summary>What is said over heroes who cheer: the mission, and the stars, which fall one after the other.</summary>
public sealed class VictoryWords : InterfaceComponent
{
    static readonly string[] starSounds = ["interface/star", "interface/star-2", "interface/star-3"];

    [Child] readonly Label mission = null!;
    [Child] readonly SceneObject stars = null!;
    int won;

    /// <param name="starRating">From 1 to 3.</param>
    public void Show(string missionName, int starRating)
    {
        (mission.Text, won) = (missionName, starRating);
        for (int i = won; i < stars.Children.Count; i++) stars.Children[i].ActiveSelf = false;
    }

    /// <summary>Only stars that were won are heard.</summary>
    /// <param name="star">From 1.</param>
    public void OnStarLanded(int star)
    {
        if (star <= won && SoundClip.Find(starSounds[star - 1]) is { } sound) AudioManager.Instance.PlayEffect(sound);
    }

    /// <summary>All stars lie there at once.</summary>
    public void Finish() => Get<Animator>()!.Play("StarPanel", time: 1);
}
