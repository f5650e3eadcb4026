namespace Vorsk.Client;

/// <summary>Chooses the hero for a battle without a party. At most one is chosen.</summary>
[Needs(typeof(Button))]
public sealed class DebugMultiplayerCharSelect : InterfaceComponent
{
    public uint CharacterID { get; set; }

    /// <summary>Its colour marks the choice.</summary>
    [Child] public Image SelectedBG { get; private set; } = null!;

    public bool IsSelected { get; private set; }

    public static DebugMultiplayerCharSelect? Selected(Scene scene) => All(scene).Find(static tile => tile.IsSelected);

    protected override void Started()
    {
        Get<Button>()!.Clicked += Press;
        Mark(false);
    }

    void Press()
    {
        bool select = !IsSelected;
        foreach (var tile in All(Scene)) tile.Mark(tile == this && select);
    }

    void Mark(bool selected) => (IsSelected, SelectedBG.Color) = (selected, selected ? Color.Parse("#FF5A4A") : Color.Black);

    static List<DebugMultiplayerCharSelect> All(Scene scene)
    {
        var tiles = new List<DebugMultiplayerCharSelect>();
        scene.GetAll(tiles);
        return tiles;
    }
}
