using KelGameLogic;

namespace Vorsk.Client;

/// <summary>A line in the list of objectives.</summary>
public sealed class ObjectiveUIListItemHandler : Component
{
    [Child] readonly Label text = null!;
    [Child] readonly Image tickImage = null!;
    [Child] public RectTransform Checkbox { get; private set; } = null!;

    public ObjectiveKind ObjectiveTypeEnum { get; private set; }

    public void UpdateData(ObjectiveUIData data)
    {
        ObjectiveTypeEnum = data.ObjectiveTypeEnum;
        text.Text = data.Description;
        tickImage.Object.ActiveSelf = data.IsTicked;
    }
}
