using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>What a mission gave that was won for tickets, round by round. It can be won once more from here.</summary>
public sealed class ClearResultUI : GamePage
{
    [Child] readonly Label missionTitle = null!;
    [Child] readonly Label experienceGain = null!;
    [Child] readonly Label softCurrencyGain = null!;
    [Child("Content")] readonly UIListHandler rounds = null!;
    [Child] readonly Button clear1Button = null!;
    [Child] readonly Button clear10Button = null!;
    [Child("Clear10Button/Text")] readonly Label manyText = null!;

    public MissionMaster Mission { get; set; } = null!;

    /// <summary>Hears how many rounds more the player wants.</summary>
    public Action<int> Chosen { get; set; } = static _ => { };

    public void OnClear1ButtonPressed() => Chosen(1);

    public void OnClear10ButtonPressed() => Chosen(new QuickClear(Mission).Rounds);

    public void Show(ResponseBlitzMissionT result)
    {
        missionTitle.Key = Mission.Name;
        experienceGain.Text = $"+{Common.ToCommaString(result.PlayerExp)}";
        softCurrencyGain.Text = $"+{Common.ToCommaString(result.Gold)}";
        rounds.UpdateData([.. (result.LootList ?? []).OfType<LootListT>().Select(static (loot, i) =>
            new ClearRound(Text("#BLITZ_REWARDS", i + 1), [.. (loot.List ?? []).OfType<LootT>()]))]);
        var offer = new QuickClear(Mission);
        clear1Button.Object.ActiveSelf = clear10Button.Object.ActiveSelf = Mission.Type != MissionTypes.Daily;
        clear1Button.Interactable = offer.Rounds > 0 && offer.HasEnergyFor(1);
        clear10Button.Interactable = offer.IsFull && offer.HasEnergyFor(offer.Rounds);
        manyText.Text = Text("#BLITZ_USE", offer.Rounds);
    }

    protected override object? Leave()
    {
        // Rounds take of the day's tries and of the shards that are left.
        Missions.Instance.Refresh(Mission);
        return null;
    }
}

/// <summary>What one round gave.</summary>
public sealed record ClearRound(string Title, IReadOnlyList<LootT> Loot);
