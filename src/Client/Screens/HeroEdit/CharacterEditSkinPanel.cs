namespace Vorsk.Client;

/// <summary>What the hero wears: so far there are his own clothes.</summary>
public sealed class CharacterEditSkinPanel : HeroTab
{
    [Child] readonly HeroPortrait portrait = null!;
    [Child("Portrait/Chosen")] readonly SceneObject chosen = null!;

    protected override void Show()
    {
        portrait.Show(Master, rank: 0, heroLevel: 0);
        chosen.ActiveSelf = true;
    }
}
