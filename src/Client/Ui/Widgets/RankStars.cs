namespace Vorsk.Client;

/// <summary>As many stars as a hero's rank. Those that he lacks are dark, or not shown at all.</summary>
public sealed class RankStars : InterfaceComponent
{
    public Sprite? Star { get; set; }
    public Sprite? Missing { get; set; }

    public void Show(int rank)
    {
        for (int i = 0; i < Object.Children.Count; i++)
        {
            Object.Children[i].ActiveSelf = i < rank || Missing is not null;
            Object.Children[i].Get<Image>()!.Sprite = i < rank ? Star : Missing;
        }
    }
}
