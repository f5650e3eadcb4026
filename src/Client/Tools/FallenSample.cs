namespace Vorsk.Client;

/// <summary>Shows the gallery what a player may do whose heroes are down.</summary>
[Needs(typeof(HeroSamples))]
public sealed class FallenSample : Component
{
    /// <summary>Others still fight.</summary>
    public bool Together { get; set; }

    protected override void Started()
    {
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(new()
        {
            PlayerInfoDataList = [new() { HeroList = [new() { HeroID = 101 }, new() { HeroID = 201 }, new() { HeroID = 302 }] }],
        });
        CoreUI.Show(Together ? "MPContPage" : "SPContPage");
    }

    protected override void Removed() => CoreUI.Instance?.HideAllPages();
}
