using System.Globalization;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// Tells the player of his new level: what it did for his energy, and what opens with it. It is filled whenever it comes to be
/// seen.
/// </summary>
public sealed class PlayerLevelUpUI : InterfaceComponent
{
    [Child] readonly Label playerLevel = null!;
    [Child("Energy/Before")] readonly Label originalEnergy = null!;
    [Child("Energy/After")] readonly Label newEnergy = null!;
    [Child("EnergyCap/Before")] readonly Label originalEnergyCap = null!;
    [Child("EnergyCap/After")] readonly Label newEnergyCap = null!;
    [Child] readonly Label unLockFeature = null!;
    [Child] readonly Image feature = null!;
    [Child] readonly Image featureImage = null!;

    public void Close() => Object.ActiveSelf = false;

    protected override void Activated()
    {
        var player = App.Player;
        long cap = App.Tables.Of<PlayerLevelMaster>().LastOrDefault(row => row.Level == player.Level)?.MaxEnergy ?? 0;
        // Whoever has more than the cap keeps it.
        var (before, after) = player.Energy > cap ? (player.Energy, player.Energy) : (player.LastEnergy, cap);
        (Label Label, long Number)[] numbers =
        [
            (playerLevel, player.Level), (originalEnergy, before), (originalEnergyCap, player.LastEnergyCap),
            (newEnergy, after), (newEnergyCap, cap),
        ];
        foreach (var (label, number) in numbers) label.Text = number.ToString(CultureInfo.InvariantCulture);
        var (opened, kind, group) = App.Tables.Of<FeatureMaster>()
            .LastOrDefault(row => row.RequiredLevel == player.Level && row.Id is 1 or 2)?.Id switch
        {
            1 => ("#UNLOCK_DAILY_MISSION", "daily", "DailyGroup"),
            2 => ("#UNLOCK_SHOWDOWN", "duel", "DuelGroup"),
            _ => ("", "", ""),
        };
        feature.Object.ActiveSelf = opened.Length > 0;
        if (opened.Length == 0) return;
        unLockFeature.Text = LocalizationManager.Text(opened);
        (feature.Sprite, featureImage.Sprite) =
            (Interface.Sprites.Find($"card-{kind}"), Interface.Sprites.Find($"pictures/{group}"));
    }
}
