using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows the objectives in one of the layouts.</summary>
public sealed class ObjectiveUIListHandler : InterfaceComponent
{
    [Child] readonly CanvasGroup canvasGroup = null!;
    Vector2 place;

    public List<ObjectiveUIListItemHandler> Items { get; set; } = [];

    /// <summary>The button that opens the list; there is none without an objective.</summary>
    public Image? ArrowObject { get; set; }
    public Color ActiveColor { get; set; } = Color.White;

    /// <summary>How far it makes way for the bar of a boss.</summary>
    public float BossRoom { get; set; }

    /// <summary>Where gathered things of a kind go.</summary>
    public RectTransform GetObjectiveCheckboxTransform(ObjectiveKind type) =>
        Items.Find(item => item.Object.ActiveSelf && item.ObjectiveTypeEnum == type)?.Checkbox ?? Rect;

    protected override void Created() => place = Rect.AnchoredPosition;

    public void UpdateUI(ObjectivePanel panel, bool hasBoss)
    {
        Rect.AnchoredPosition = hasBoss ? place - new Vector2(0, BossRoom) : place;
        canvasGroup.Alpha = panel.Alpha;
        canvasGroup.Object.ActiveSelf = panel.Alpha > 0 && panel.Shown.Count > 0;
        for (int i = 0; i < Items.Count; i++)
        {
            bool isUsed = i < panel.Shown.Count;
            Items[i].Object.ActiveSelf = isUsed;
            if (isUsed) Items[i].UpdateData(panel.Shown[i]);
        }
        if (!ArrowObject.Alive()) return;
        ArrowObject.Object.Parent!.ActiveSelf = panel.Shown.Count > 0;
        ArrowObject.Color = panel.IsOpen ? ActiveColor : Color.White;
    }
}
