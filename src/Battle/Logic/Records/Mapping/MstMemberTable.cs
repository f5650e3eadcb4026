using System.Reflection;

namespace KelGameLogic;

/// <summary>The stored members of one record class. Built at first use and kept.</summary>
public sealed class MstMemberTable
{
    const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<Type, MstMemberTable> tables = [];

    /// <summary>What each class adds to its base. Many record classes share their bases.</summary>
    static readonly Dictionary<Type, MstMember[]> ownMembers = [];

    readonly List<MstMember> members = [];

    MstMemberTable(Type recordClass)
    {
        RecordClass = recordClass;
        for (var type = recordClass; type != null; type = type.BaseType) AddMembersOf(type);
    }

    public Type RecordClass { get; }

    /// <summary>Those of the class itself first, then those of its bases.</summary>
    public IReadOnlyList<MstMember> Members => members;

    /// <summary>The members through which other records are reached.</summary>
    public IEnumerable<MstMember> ReferringMembers => members.Where(member => member.IsReferring);

    public MstMember? IdMember { get; private set; }
    public MstMember? NameMember { get; private set; }

    public static MstMemberTable For(Type recordClass)
    {
        lock (tables)
        {
            if (!tables.TryGetValue(recordClass, out var table)) tables.Add(recordClass, table = new(recordClass));
            return table;
        }
    }

    /// <exception cref="RecordException">The record's class has no id.</exception>
    public static uint IdOf(object record) =>
        (uint)(For(record.GetType()).IdMember?.Get(record) ?? throw new RecordException($"a {record.GetType().Name} has no id"));

    /// <summary>A member that a derived class declares again counts there only.</summary>
    void AddMembersOf(Type type)
    {
        int inherited = members.Count;
        foreach (var member in OwnMembersOf(type))
        {
            int known = members.FindIndex(m => m.Key == member.Key);
            if (known >= inherited) LogicLog.Error($"duplicate key name {member.Key} in {type.Name}");
            if (known >= 0) continue;
            members.Add(member);
            if (member.IsId) IdMember ??= member;
            if (member.IsName) NameMember ??= member;
        }
    }

    static MstMember[] OwnMembersOf(Type type)
    {
        if (!ownMembers.TryGetValue(type, out var own))
            ownMembers.Add(type, own = [.. ((MemberInfo[])[.. type.GetFields(Declared), .. type.GetProperties(Declared)])
                .Select(MstMember.Of).OfType<MstMember>()]);
        return own;
    }
}
