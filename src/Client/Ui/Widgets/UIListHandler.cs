namespace Vorsk.Client;

/// <summary>
/// Shows an entry of data in each of its items, which stand in the order of the data and are used again for other data.
/// </summary>
public sealed class UIListHandler : InterfaceComponent
{
    readonly List<UIListItemHandler> itemList = [];

    public Template? ItemTemplate { get; set; }

    /// <summary>Where the items stand.</summary>
    [Child("Content")]
    public SceneObject ParentObject { get; set; } = null!;

    /// <summary>Items without an entry wait unseen.</summary>
    public void UpdateData<T>(IReadOnlyList<T>? entries)
    {
        itemList.RemoveAll(static item => item.Destroyed);
        int count = entries?.Count ?? 0;
        for (int i = 0; i < Math.Max(count, itemList.Count); i++)
        {
            object? entry = i < count ? entries![i] : null;
            if (i < itemList.Count) itemList[i].Object.ActiveSelf = entry is not null;
            if (entry is not null) ItemAt(i).UpdateData(entry);
        }
    }

    UIListItemHandler ItemAt(int index)
    {
        if (index < itemList.Count) return itemList[index];
        itemList.Add(Make());
        return itemList[^1];
    }

    UIListItemHandler Make() =>
        (ItemTemplate ?? throw new InvalidOperationException($"{Object.Path} has no template for its items."))
            .Create(ParentObject)
            .Get<UIListItemHandler>()
            ?? throw new InvalidOperationException($"Items of the template '{ItemTemplate.Name}' show no data.");
}
