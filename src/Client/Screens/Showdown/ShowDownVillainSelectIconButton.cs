using System.Globalization;

namespace Vorsk.Client;

/// <summary>A villain whom the player can fight.</summary>
/// <param name="ID">His battle record.</param>
/// <param name="IsFeatured">It is his day.</param>
/// <param name="MissionGroupIndex">His place in the server's list.</param>
public sealed record ShowDownVillainData(uint ID, bool IsFeatured, int MissionGroupIndex);

/// <summary>The picture of a villain, to be pressed.</summary>
public sealed class ShowDownVillainSelectIconButton : ListItem<ShowDownVillainData>
{
    const float Aside = 0.84f;

    [Child("Mask/Image")] readonly Image villainImage = null!;
    [Child] readonly SceneObject highlight = null!;
    [Child] readonly SceneObject featured = null!;

    public void OnClick() => GetInParents<ShowDownVillainSelectionUI>()!.OnVillainSelectionButtonClicked(Entry.MissionGroupIndex);

    public void SetHighlighted(bool isChosen)
    {
        highlight.ActiveSelf = isChosen;
        Transform.LocalScale = new(isChosen ? 1 : Aside);
    }

    protected override void Show(ShowDownVillainData villain)
    {
        UITextureManager.Instance.SetCreepSprite(villainImage, villain.ID.ToString(CultureInfo.InvariantCulture));
        featured.ActiveSelf = villain.IsFeatured;
    }
}
