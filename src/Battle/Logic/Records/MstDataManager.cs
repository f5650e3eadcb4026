namespace KelGameLogic;

/// <summary>The master data records by class and id.</summary>
public class MstDataManager
{
    readonly Dictionary<(Type, uint), object> records = [];

    public virtual T? GetData<T>(uint id) where T : class => records.GetValueOrDefault((typeof(T), id)) as T;

    public void Put(Type recordClass, uint id, object record) => records[(recordClass, id)] = record;
}
