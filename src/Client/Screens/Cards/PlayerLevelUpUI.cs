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

    public void Close()
    {
        Object.ActiveSelf = false;
        CoreUI.Instance?.IgnoreDoubleClick();
    }

    protected override void Activated()
    {
        var player = App.Player;
        long cap = App.Tables.Of<PlayerLevelMaster>().LastOrDefault(row => row.Level == player.Level)?.MaxEnergy ?? 0;
        // Whoever has more than the cap keeps it, and quick clears may have taken some before the notice.
        long before = player.Energy > cap ? player.Energy : Math.Min(player.LastEnergy, player.Energy);
        (Label Label, long Number)[] numbers =
        [
            (playerLevel, player.Level), (originalEnergy, before), (originalEnergyCap, player.LastEnergyCap),
            (newEnergy, player.Energy), (newEnergyCap, cap),
        ];
        foreach (var (label, number) in numbers) label.Text = number.ToString(CultureInfo.InvariantCulture);
        var opened = App.Tables.Of<FeatureMaster>()
            .Where(row => row.RequiredLevel > player.LastLevel && row.RequiredLevel <= player.Level && row.Id is 1 or 2).ToList();
        feature.Object.ActiveSelf = opened.Count > 0;
        if (opened.Count == 0) return;
        unLockFeature.Text = string.Join('\n', opened.Select(static row =>
            LocalizationManager.Text(row.Id == 1 ? "#UNLOCK_DAILY_MISSION" : "#UNLOCK_SHOWDOWN")));
        var (kind, group) = opened[^1].Id == 1 ? ("daily", "DailyGroup") : ("duel", "DuelGroup");
        (feature.Sprite, featureImage.Sprite) =
            (Interface.Sprites.Find($"card-{kind}"), Interface.Sprites.Find($"pictures/{group}"));
    }
}
