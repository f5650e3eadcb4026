using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace KelGameLogic;

/// <summary>A field or property of a record that is stored under a key.</summary>
public sealed class MstMember
{
    readonly MemberInfo member;

    /// <summary>
    /// PERF: where the value is kept, unless a property does more than to keep it. Hundreds of accessors that need not be
    /// compiled make the difference when the game starts.
    /// </summary>
    readonly FieldInfo? storage;

    readonly bool isFollowed;

    /// <param name="attributes">All that the member has; each look at them takes its time.</param>
    MstMember(MemberInfo member, string key, object[] attributes)
    {
        this.member = member;
        storage = member as FieldInfo ?? FindStorage((PropertyInfo)member);
        Key = key;
        Type = member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;
        IsReadOnly = member is PropertyInfo { SetMethod: null };
        IsId = attributes.OfType<RecordIdMarkerAttribute>().Any();
        IsName = attributes.OfType<RecordNameMarkerAttribute>().Any();
        IsIdMap = attributes.OfType<IdMapMemberAttribute>().Any();
        PassesInShares = attributes.OfType<PassesInSharesAttribute>().Any();
        var reference = attributes.OfType<RecordReferenceAttribute>().FirstOrDefault();
        ReferencedClass = reference?.RecordType;
        isFollowed = reference?.IsFollowed == true;
    }

    static FieldInfo? FindStorage(PropertyInfo property) =>
        property.GetMethod?.IsDefined(typeof(CompilerGeneratedAttribute)) == true
            && property.SetMethod?.IsDefined(typeof(CompilerGeneratedAttribute)) == true
            ? property.DeclaringType!.GetField($"<{property.Name}>k__BackingField",
                BindingFlags.Instance | BindingFlags.NonPublic)
            : null;

    /// <summary>Null for a member that isn't stored.</summary>
    internal static MstMember? Of(MemberInfo member)
    {
        object[] attributes = member.GetCustomAttributes(inherit: false);
        return attributes.OfType<StorageKeyAttribute>().FirstOrDefault() is { } storage
            ? new(member, storage.Key, attributes)
            : null;
    }

    public string Key { get; }

    /// <summary>What the member is called in the record class.</summary>
    public string Name => member.Name;

    public Type Type { get; }

    /// <summary>Written, but ignored when reading.</summary>
    public bool IsReadOnly { get; }

    internal bool IsId { get; }
    internal bool IsName { get; }

    /// <summary>A map by id that is stored as a list.</summary>
    public bool IsIdMap { get; }

    /// <inheritdoc cref="PassesInSharesAttribute"/>
    public bool PassesInShares { get; }

    /// <summary>The class of the records whose ids the member holds.</summary>
    public Type? ReferencedClass { get; }

    /// <summary>Whether other records can be reached through the member.</summary>
    internal bool IsReferring => isFollowed || ElementType is { IsClass: true } type && type != typeof(string);

    Type ElementType => Type.IsArray ? Type.GetElementType()! : Type.IsGenericType ? Type.GetGenericArguments()[^1] : Type;

    public object? Get(object record) => storage != null ? storage.GetValue(record) : ((PropertyInfo)member).GetValue(record);

    public void Set(object record, object? value)
    {
        if (storage != null) storage.SetValue(record, value);
        else ((PropertyInfo)member).SetValue(record, value);
    }

    /// <summary>The values of a list or map, else the value itself; nothing for a missing one.</summary>
    public IEnumerable<object> GetElements(object record) => Get(record) switch
    {
        null => [],
        IDictionary map => map.Values.Cast<object>(),
        IEnumerable list => list.Cast<object>(),
        var value => [value],
    };
}
