namespace Vorsk.Client;

/// <summary>Lets the player choose how battles stand in the window. The next battle begins with it.</summary>
[Needs(typeof(DropDown))]
public sealed class MainScreenSettingsDropDownUI : InterfaceComponent
{
    protected override void Created()
    {
        var choices = Get<DropDown>()!;
        choices.SetOptions([.. BattleOrientations.Texts.Select(static text => LocalizationManager.Text(text))],
            BattleOrientations.Chosen);
        choices.Changed += BattleOrientations.Choose;
    }
}
