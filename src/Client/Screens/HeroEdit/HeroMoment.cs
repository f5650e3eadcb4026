using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>A hero has risen: he celebrates for a moment before rays of light. A press ends it.</summary>
public sealed class HeroMoment : GamePage
{
    const float Seconds = 2.2f;

    [Child] readonly HeroStage stage = null!;
    [Child] readonly Label title = null!;
    [Child] readonly SceneObject levels = null!;
    [Child] readonly Label oldLevel = null!;
    [Child] readonly Label newLevel = null!;
    [Child] readonly SceneObject ranks = null!;
    [Child] readonly RankStars oldStars = null!;
    [Child] readonly Label heroName = null!;

    /// <param name="Clip">What he does: "levelup" or "rankup".</param>
    /// <param name="From">His level, or his rank.</param>
    public sealed record Step(HeroMaster Hero, string Clip, long From, long To)
    {
        public bool IsRank => Clip == "rankup";
    }

    /// <summary>What flies around him at a new level, and at a new rank.</summary>
    public Template Sparks { get; set; } = null!;
    public Template Confetti { get; set; } = null!;

    [NotAuthored] public Step Shown { get; set; } = null!;

    protected override void Enter(object? kept)
    {
        title.Key = Shown.IsRank ? "#HERO_RANKED" : "#HERO_LEVELLED";
        heroName.Key = Shown.Hero.Name;
        (levels.ActiveSelf, ranks.ActiveSelf) = (!Shown.IsRank, Shown.IsRank);
        (oldLevel.Text, newLevel.Text) = ($"{Shown.From}", $"{Shown.To}");
        oldStars.Show((int)Shown.From);
        stage.AttachHeroModelMain(Shown.Hero.Id, 1, Shown.Clip);
        stage.Throw(Shown.IsRank ? Confetti : Sparks, 1);
        this.Play(UISoundType.Common_UnlockMission);
        this.After(Seconds, Close);
    }
}
