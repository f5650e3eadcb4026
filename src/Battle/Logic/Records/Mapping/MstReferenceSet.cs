namespace KelGameLogic;

/// <summary>A record by its class and id.</summary>
public readonly record struct MstRef(uint Id, Type RecordClass);

/// <summary>The master data that something can reach, each record once, by class and in the order found.</summary>
public sealed class MstReferenceSet
{
    /// <summary>Small records that cost no time to load; progress bars leave them out.</summary>
    static readonly Type[] uncounted = [typeof(AIFlowData), typeof(AIMasterData), typeof(GameMstData), typeof(MissionData)];

    readonly Dictionary<Type, List<MstRef>> lists = [];
    readonly HashSet<MstRef> known = [];

    public int CountedReferences { get; private set; }
    public IReadOnlyCollection<Type> Classes => lists.Keys;
    public IReadOnlyCollection<List<MstRef>> Lists => lists.Values;

    /// <returns>Whether the reference is new.</returns>
    public bool AddRef(MstRef reference)
    {
        if (!known.Add(reference)) return false;
        if (!lists.TryGetValue(reference.RecordClass, out var list)) lists.Add(reference.RecordClass, list = []);
        list.Add(reference);
        if (!uncounted.Contains(reference.RecordClass)) CountedReferences++;
        return true;
    }

    /// <summary>Adds a record and all that it refers to, directly or through others.</summary>
    public MstReferenceSet Collect(object record, MstDataManager data)
    {
        var table = MstMemberTable.For(record.GetType());
        bool isIndependent = MstDataManager.TableTypes.Contains(table.RecordClass);
        if (isIndependent && !AddRef(new(MstMemberTable.IdOf(record), table.RecordClass))) return this;
        foreach (var member in table.ReferringMembers)
            foreach (object value in member.GetElements(record))
                if ((member.ReferencedClass is { } other ? data.GetData(other, (uint)value) : value) is { } next)
                    Collect(next, data);
        if (record is IIndirectReferences indirect)
            foreach (var other in indirect.GetReferences(data))
                if (data.GetData(other.RecordClass, other.Id) is { } next) Collect(next, data);
        return this;
    }

    /// <summary>The same for a record by its id; nothing when there is no such record.</summary>
    public MstReferenceSet Collect<T>(uint id, MstDataManager data) where T : class =>
        data.GetData<T>(id) is { } record ? Collect(record, data) : this;

    public IReadOnlyList<MstRef> RefsOf(Type recordClass) => lists.TryGetValue(recordClass, out var list) ? list : [];

    public IReadOnlyList<MstRef> RefsOf<T>() => RefsOf(typeof(T));

    public bool HasClass<T>() => lists.ContainsKey(typeof(T));
}

/// <summary>A record that leads to others which only a third one names.</summary>
public interface IIndirectReferences
{
    IEnumerable<MstRef> GetReferences(MstDataManager data);
}
