using System.Collections;

namespace Vorsk.Client;

/// <summary>Names the hero whose page the gallery shows.</summary>
public sealed class CharacterEditData : Component
{
    public int ID { get; set; }

    protected override void Started() => Run(Show());

    IEnumerator Show()
    {
        yield return null;
        if (MainUI.Instance?.CurrentScreen is CharacterEditUI page) page.Show(ID);
    }
}
