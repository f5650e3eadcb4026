using System.Collections.Concurrent;
using System.Reflection;

namespace Vorsk.Engine;

/// <summary>What templates can set on a class: its public members that can be written, and those marked as children.</summary>
sealed class MemberTable
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    static readonly ConcurrentDictionary<Type, MemberTable> Known = new();

    readonly Dictionary<string, Member> byName = new(StringComparer.OrdinalIgnoreCase);

    MemberTable(Type type)
    {
        for (var at = type; at is not null && at != typeof(object); at = at.BaseType)
            foreach (var info in at.GetMembers(Own).OrderBy(static m => m.MetadataToken))
                Add(info);
    }

    public IReadOnlyCollection<Member> All => byName.Values;
    public List<(Member Member, ChildAttribute How)> Children { get; } = [];

    public static MemberTable Of(Type type) => Known.GetOrAdd(type, static t => new(t));

    public Member? Find(string name) => byName.GetValueOrDefault(name);

    void Add(MemberInfo info)
    {
        if (info.IsDefined(typeof(NotAuthoredAttribute))) return;
        var child = info.GetCustomAttribute<ChildAttribute>();
        if (child is null && !IsPublicAndWritable(info)) return;
        var member = new Member(info, info.GetCustomAttribute<AuthoredAttribute>()?.Name ?? Short(info.Name));
        // Derived classes come first, so what they override or hide is there already.
        if (byName.TryAdd(member.Name, member) && child is not null) Children.Add((member, child));
    }

    static bool IsPublicAndWritable(MemberInfo info) => info switch
    {
        PropertyInfo p => p.SetMethod is { IsPublic: true } && p.GetIndexParameters().Length == 0,
        FieldInfo f => f is { IsPublic: true, IsInitOnly: false },
        EventInfo e => e.AddMethod is { IsPublic: true },
        _ => false,
    };

    static string Short(string name) => char.ToLowerInvariant(name[0]) + name[1..];
}
