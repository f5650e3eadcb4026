using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>A step that a hero can take: both sides of it, what it changes, what it costs.</summary>
public sealed class HeroStepView : InterfaceComponent
{
    [Child("Sides/Before")] readonly HeroStepSide before = null!;
    [Child("Sides/After")] readonly HeroStepSide after = null!;
    [Child] readonly Label description = null!;
    [Child] readonly Label requiredLevel = null!;
    [Child] readonly UIListHandler statContent = null!;
    [Child] readonly UIListHandler materialContent = null!;
    [Child] readonly PriceButton purchaseButton = null!;

    public event Action? Bought;

    public void OnPurchasePress() => Bought?.Invoke();

    public void Show(Cost cost, long heroLevel, Action<HeroStepSide> showBefore, Action<HeroStepSide> showAfter,
        IReadOnlyList<StatChange> stats, string text)
    {
        showBefore(before);
        showAfter(after);
        description.Text = text;
        description.Object.ActiveSelf = text.Length > 0;
        requiredLevel.Object.ActiveSelf = cost.HeroLevel > 0;
        requiredLevel.Text = CostView.LevelNeeded(cost.HeroLevel, heroLevel);
        statContent.UpdateData(stats);
        materialContent.UpdateData(cost.Materials.ToList());
        purchaseButton.Show(cost, heroLevel);
    }
}

/// <summary>How things are, or how they will be: a hero with his stars, or the picture of a piece or skill.</summary>
public sealed class HeroStepSide : InterfaceComponent
{
    const float SignShare = 0.66f;

    [Child] readonly HeroPortrait character = null!;
    [Child] readonly Image ground = null!;
    [Child("Ground/Picture")] readonly Image picture = null!;
    [Child] readonly Label level = null!;
    [Child] readonly RankStars stars = null!;
    [Child] readonly ShardBar shardBar = null!;

    /// <param name="shards">Those that the player has then, counted towards the rank after this one.</param>
    public void ShowHero(HeroMaster hero, long heroLevel, long rank, long shards)
    {
        Choose(character.Object);
        character.Show(hero, (int)rank, 0);
        stars.Show((int)rank);
        long needed = HeroCosts.NextRankShards(App.Tables, hero, rank);
        shardBar.Show(hero, shards, needed);
        shardBar.Get<CanvasGroup>()!.Alpha = shards > 0 || needed > 0 ? 1 : 0;
        level.Text = LocalizationManager.Instance.GetString("#CHAREDIT_LEVEL", heroLevel);
    }

    public void MoveLevel() => level.Get<Animator>()!.Play("LevelChange", time: 0);

    /// <summary>A sign on its ground.</summary>
    /// <param name="show">Puts the sign into its place, at once or when it is loaded.</param>
    public void ShowSign(Action<Image> show, Sprite? tile, int signLevel)
    {
        ground.Sprite = tile;
        picture.Transform.LocalScale = new System.Numerics.Vector3(SignShare);
        ShowPicture(show, signLevel);
    }

    /// <param name="show">Puts the picture into its place, at once or when it is loaded.</param>
    public void ShowPicture(Action<Image> show, int pictureLevel)
    {
        Choose(ground.Object);
        show(picture);
        level.Text = pictureLevel == 0 ? "" : LocalizationManager.Instance.GetString("#CHAREDIT_LEVEL", pictureLevel);
    }

    void Choose(SceneObject chosen)
    {
        character.Object.ActiveSelf = stars.Object.ActiveSelf = shardBar.Object.ActiveSelf = chosen == character.Object;
        ground.Object.ActiveSelf = chosen == ground.Object;
    }
}
