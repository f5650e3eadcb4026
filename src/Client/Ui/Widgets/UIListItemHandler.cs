namespace Vorsk.Client;

/// <summary>An item of a list, on the outermost object of its template.</summary>
public abstract class UIListItemHandler : InterfaceComponent
{
    public abstract void UpdateData(object entry);
}

/// <summary>An item that shows entries of one kind.</summary>
public abstract class ListItem<T> : UIListItemHandler
{
    public T Entry { get; private set; } = default!;

    public sealed override void UpdateData(object entry) => Show(Entry = (T)entry);

    protected abstract void Show(T entry);
}
