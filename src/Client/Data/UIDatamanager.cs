using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>The tables of what there is to earn and to buy: those that came with the game, until others were downloaded.</summary>
public sealed class UIDatamanager
{
    public static UIDatamanager Instance => SingleInstances.Get<UIDatamanager>();

    public MasterTables Tables { get; private set; } = MasterTables.Load(ContentFolder.Get(MasterTables.Folder));

    /// <summary>The rows of a table; none if there is no such table.</summary>
    public IReadOnlyList<T> GetData<T>() where T : class => Tables.Of<T>();
}
