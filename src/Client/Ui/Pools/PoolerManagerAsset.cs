namespace Vorsk.Client;

/// <summary>The pools of a battle's short-lived objects, one for each template, made when it is first asked for.</summary>
/// <remarks>Spare: for code.</remarks>
public class PoolerManagerAsset : Asset
{
    Dictionary<Template, Pooler> poolerDic = [];
    Dictionary<Template, int> objCountDic = [];
    Transform? poolersParent;

    /// <summary>If a kind is there twice, the first entry holds.</summary>
    public List<PoolerObjectCount> ListOfPoolObjCounts { get; set; } = [];

    /// <summary>Has a <see cref="Pooler"/>.</summary>
    public Template? PoolerTemplate { get; set; }

    /// <summary>Begins anew, with pools below another object.</summary>
    public void Init(Transform parent)
    {
        (poolersParent, poolerDic, objCountDic) = (parent, [], []);
        foreach (var entry in ListOfPoolObjCounts)
            if (entry.Kind is not null) objCountDic.TryAdd(entry.Kind, entry.Count);
    }

    public Pooler GetPooler(Template kind) =>
        poolerDic.TryGetValue(kind, out var pooler) ? pooler : poolerDic[kind] = AddPooler(kind);

    Pooler AddPooler(Template kind)
    {
        var made = (PoolerTemplate ?? throw new InvalidOperationException($"{Name} has no template for its pools."))
            .Create(poolersParent?.Object);
        made.Transform.LocalPosition = default;
        var pooler = made.Get<Pooler>() ?? throw new InvalidOperationException($"{PoolerTemplate.Name} is no pool.");
        pooler.Init(objCountDic.GetValueOrDefault(kind, 1), kind);
        return pooler;
    }
}

/// <summary>How many copies of something are made ahead.</summary>
[Authored]
public sealed class PoolerObjectCount
{
    public Template? Kind { get; set; }
    public int Count { get; set; }
}
