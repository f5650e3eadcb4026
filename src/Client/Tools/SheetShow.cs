namespace Vorsk.Client;

/// <summary>Shows all pictures of some sheets side by side, each above its name.</summary>
public sealed class SheetShow : InterfaceComponent
{
    public List<string> Sheets { get; set; } = [];

    /// <summary>Has a Picture and a Text.</summary>
    public Template? Cell { get; set; }

    protected override void Started()
    {
        foreach (string sheet in Sheets)
            foreach (var entry in Scene.Templates.Load<SpriteSheetData>(sheet).Sprites)
            {
                var cell = Cell!.Create(Object);
                cell.Find("Picture")!.Get<Image>()!.Sprite = entry.Sprite;
                cell.Find("Text")!.Get<Label>()!.Text = entry.Name;
            }
    }
}
