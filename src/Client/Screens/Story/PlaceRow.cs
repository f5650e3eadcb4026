using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>A place where an item can be had.</summary>
public sealed class PlaceRow : ListItem<ItemPlace>
{
    [Child] readonly Label location = null!;
    [Child] readonly Label chapterName = null!;
    [Child] readonly Button btn = null!;
    [Child("Btn/Text")] readonly Label num = null!;

    public void OnPress() => GetInParents<LocationPopUpUI>()!.Goto(Entry);

    protected override void Show(ItemPlace place)
    {
        Object.Name = place.Mission is { Id: var id } ? $"Mission{id}" : "Shop";
        (location.Key, chapterName.Key) = (place.Kind, place.Name);
        btn.Interactable = IsOpen(place);
        num.Text = place.Mission is { Type: MissionTypes.Story } mission && App.Tables.GetShardLimit(mission) is var (_, limit)
            && Missions.Instance.FindStory(mission.Id) is { } open ? $"{open.RemainShard}/{limit}" : Text("#PLACE_GO");
    }

    static bool IsOpen(ItemPlace place) => place.Mission switch
    {
        null => CoreUI.Instance!.HasPage("ShopUI"),
        { Type: MissionTypes.Daily } =>
            Features.IsFeatureUnlocked(Features.DailyMissions) && CoreUI.Instance!.HasPage("DailyMissionUI"),
        { Type: MissionTypes.Showdown } =>
            Features.IsFeatureUnlocked(Features.Showdown) && CoreUI.Instance!.HasPage("ShowDownVillainSelectionUI"),
        { } mission => Missions.Instance.FindStory(mission.Id) is { RemainShard: not 0 },
    };
}
