using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The card of a player who loads the battle, with the hero that he brings.</summary>
public sealed class PlayerLoadingIconHandler : Component
{
    [Child] readonly Image heroFrame = null!;
    [Child] readonly Image heroImage = null!;
    [Child] readonly Image heroSign = null!;
    [Child] readonly Label playerNameText = null!;
    [Child] readonly Label levelText = null!;
    [Child] readonly SceneObject stars = null!;
    [Child] readonly ProgressBarUI progressBar = null!;
    [Child] readonly SceneObject readyText = null!;
    uint selectedPlayerId;

    public void OnReceiveLoadingData(BattleRoomInfoData room, LoadingProgressData data, BattleLooks looks)
    {
        if (data.PlayerId != selectedPlayerId && room.FindPlayerById(data.PlayerId) is { HeroList: [var hero, ..] } player)
        {
            selectedPlayerId = data.PlayerId;
            playerNameText.Text = player.UserName;
            ShowHero(hero, looks);
        }
        if (data.Total > 0) ShowProgress(data.Progress, data.Total);
    }

    void ShowHero(HeroData hero, BattleLooks looks)
    {
        levelText.Text = $"{hero.HeroLevel}";
        for (int i = 0; i < stars.Children.Count; i++) stars.Children[i].ActiveSelf = i < hero.HeroRank;
        if (ClientMstDataManager.Instance.GetData<HeroMstData>(hero.HeroID) is not { } record) return;
        (heroFrame.Sprite, heroSign.Sprite) =
            (ClassSprites.Find("card", record.ModelType), ClassSprites.Find("class", record.ModelType));
        heroImage.Sprite = looks.Fighter<HeroMstData>(hero.HeroID).Figure is { } figure ? Portraits.Find(figure) : null;
        heroSign.Object.ActiveSelf = heroImage.Object.ActiveSelf = true;
    }

    void ShowProgress(int loaded, int total)
    {
        long percent = loaded * 100L / total;
        progressBar.SetProgress((float)loaded / total, LocalizationManager.Text("#BATTLE_PLAYER_LOADING", percent), "");
        readyText.ActiveSelf = percent >= 100;
        progressBar.Object.ActiveSelf = percent < 100;
    }
}
