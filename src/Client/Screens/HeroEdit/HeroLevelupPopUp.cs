namespace Vorsk.Client;

/// <summary>Lists what the player has that gives heroes experience.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class HeroLevelupPopUp : GamePage
{
    [Child] readonly UIListHandler content = null!;
    [Child] readonly SceneObject info = null!;

    protected override void Enter(object? kept)
    {
        var held = Food.All().FindAll(static food => food.Held > 0);
        content.UpdateData(held);
        info.ActiveSelf = held.Count == 0;
    }
}

/// <summary>A kind of food that the player has.</summary>
public sealed class HeroLevelupItem : ListItem<Food>
{
    [Child] readonly RewardTile item = null!;
    [Child("Texts/Name")] readonly Label itemName = null!;
    [Child("Texts/Gain")] readonly Label gain = null!;

    protected override void Show(Food food)
    {
        item.Show(food.ItemId, food.Held);
        itemName.Text = LocalizationManager.Text(food.Name);
        gain.Text = LocalizationManager.Text("#EXPUI_XPGAIN", Common.ToCommaString(food.Gain));
    }
}
