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

    /// <summary>Items beyond the number of entries wait unseen.</summary>
    public void UpdateData<T>(IReadOnlyList<T>? entries)
    {
        int count = entries?.Count ?? 0;
        while (itemList.Count < count) itemList.Add(Make());
        for (int i = 0; i < itemList.Count; i++)
        {
            itemList[i].Object.ActiveSelf = i < count;
            if (i < count) itemList[i].UpdateData(entries![i]!);
        }
    }

    UIListItemHandler Make() =>
        (ItemTemplate ?? throw new InvalidOperationException($"{Object.Path} has no template for its items."))
            .Create(ParentObject)
            .Get<UIListItemHandler>()
            ?? throw new InvalidOperationException($"Items of the template '{ItemTemplate.Name}' show no data.");
}
