using System.Collections;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>A hero after a battle: the experience that it gave fills his bar, and lifts him to the next level at most.</summary>
public sealed class CharacterInfoPanelUI : InterfaceComponent
{
    const float PauseSeconds = 0.5f, FillSeconds = 0.5f;

    [Child] readonly HeroPortrait heroImage = null!;
    [Child] readonly Label level = null!;
    [Child] readonly ShardBar shardBar = null!;
    [Child] readonly Slider experienceGainSlider = null!;
    [Child] readonly Slider experienceSlider = null!;
    [Child] readonly RankStars rarityContainer = null!;
    [Child] readonly SceneObject levelUp = null!;
    [Child] readonly Label xpGain = null!;
    [Child] readonly SceneObject maxXP = null!;
    [Child] readonly Label playerNameText = null!;
    [Child] readonly Label damagePercentText = null!;
    HeroMaster shown = null!;

    public int CurrentRank { get; private set; }
    public int CurrentLevel { get; private set; }

    /// <summary>Shows a hero as he was before the battle.</summary>
    public void Show(HeroMaster hero, int heroLevel, int rank)
    {
        (shown, CurrentLevel, CurrentRank) = (hero, heroLevel, rank);
        heroImage.Show(hero, rank: 0, heroLevel: 0);
        rarityContainer.Show(rank);
        ShowLevel();
        shardBar.Show(hero, App.Player.Held(hero.ShardId ?? 0), HeroCosts.NextRankShards(App.Tables, hero, rank));
        levelUp.ActiveSelf = maxXP.ActiveSelf = xpGain.Object.ActiveSelf = false;
        playerNameText.Object.ActiveSelf = damagePercentText.Object.ActiveSelf = false;
    }

    /// <summary>In a battle of several players: who has brought him, and how much of the damage he has done.</summary>
    public void ShowPlayer(string playerName, float percent)
    {
        experienceSlider.Object.ActiveSelf = experienceGainSlider.Object.ActiveSelf = false;
        shardBar.Object.ActiveSelf = false;
        playerNameText.Object.ActiveSelf = damagePercentText.Object.ActiveSelf = true;
        // Nothing else stands beside the picture.
        var picture = heroImage.Rect;
        (picture.AnchorMin, picture.AnchorMax) = (picture.AnchorMin with { X = 0.5f }, picture.AnchorMax with { X = 0.5f });
        picture.AnchoredPosition = picture.AnchoredPosition with { X = 0 };
        playerNameText.Text = playerName;
        damagePercentText.Text = $"{(int)percent}%";
    }

    /// <summary>Fills the bar: a step for routines, which ends when all stands still.</summary>
    /// <param name="before">His experience before the battle, summed over all levels, as the next one is.</param>
    /// <param name="risen">He reaches a new level.</param>
    /// <param name="atOnce">The player doesn't want to wait.</param>
    public IEnumerator SetExperience(long before, long after, Action risen, bool atOnce)
    {
        float seconds = atOnce ? 0 : FillSeconds;
        var growth = new HeroGrowth(App.Tables, shown);
        experienceSlider.Value = experienceGainSlider.Value = growth.ShareAt(before);
        yield return Wait.Seconds(atOnce ? 0 : PauseSeconds);
        if (CurrentLevel >= growth.MaxLevel(CurrentRank))
        {
            experienceSlider.Object.ActiveSelf = experienceGainSlider.Object.ActiveSelf = false;
            maxXP.ActiveSelf = true;
            yield break;
        }
        xpGain.Object.ActiveSelf = true;
        xpGain.Text = Text("#EXPUI_XPGAIN", Common.ToCommaString(after - before));
        if (growth.ExpOf(CurrentLevel + 1) is not { } next || after < next)
        {
            yield return Fill(experienceGainSlider.Value, growth.ShareAt(after), seconds);
            yield break;
        }
        yield return Fill(experienceGainSlider.Value, 1, seconds);
        CurrentLevel++;
        ShowLevel();
        experienceSlider.Value = 0;
        xpGain.Object.ActiveSelf = false;
        levelUp.ActiveSelf = true;
        risen();
        yield return Fill(0, growth.LevelAt(after) > CurrentLevel ? 1 : growth.ShareAt(after), seconds);
    }

    void ShowLevel() => level.Text = CurrentLevel == 0 ? "" : Text("#LEVEL_SHORT", CurrentLevel);

    Tween Fill(float from, float to, float seconds) =>
        Object.Tween(from, to, seconds, share => experienceGainSlider.Value = share);
}
