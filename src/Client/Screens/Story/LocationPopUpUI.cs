using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Tells where an item can be had, and leads there.</summary>
public sealed class LocationPopUpUI : GamePage
{
    [Child] readonly RewardTile item = null!;
    [Child] readonly Label itemName = null!;
    [Child] readonly Label itemType = null!;
    [Child] readonly Label itemNum = null!;
    [Child("Places")] readonly UIListHandler list = null!;
    IReadOnlyList<ItemPlace> places = [];

    public long Item { get; set; }

    /// <summary>Brings the player to a place.</summary>
    public void Goto(ItemPlace place)
    {
        Close();
        if (place.Shop is { } shop) GetMore.ShowShop(shop);
        else if (place.Mission is { Type: MissionTypes.Story } mission)
            MissionChoice.Instance.ChooseMission(mission, NavigateTo.WorldSelect, static () => CoreUI.Show<StoryPrepUI>());
        else CoreUI.Show(place.Mission!.Type == MissionTypes.Daily ? "DailyMissionUI" : "ShowDownVillainSelectionUI");
    }

    protected override void Enter(object? kept)
    {
        var master = App.Tables.GetItemMaster(Item);
        item.Show(Item);
        itemName.Key = master?.Name ?? "";
        itemType.Key = App.Tables.Of<ItemTypeMaster>().Find(master?.Type)?.Name ?? "";
        itemNum.Text = Text("#INFO_OWNED", Common.ToCommaString(App.Player.GetInventoryNum(Item)));
        places = ItemPlaces.Find(App.Tables, Item);
        list.UpdateData(places);
        // Only the server knows which missions are open, and how many shards are left there today.
        var stories = places.Select(static place => place.Mission).OfType<MissionMaster>()
            .Where(static mission => mission.Type == MissionTypes.Story);
        foreach (int difficulty in stories.Select(static mission => mission.Difficulty).Distinct())
            AskQuietly(new GetStoryMissions(difficulty), answer =>
            {
                Missions.Instance.Take(answer, difficulty);
                list.UpdateData(places);
            });
    }
}
