using System.Collections;
using System.Reflection;

namespace KelGameLogic;

/// <summary>A field or property of a record that is stored under a key.</summary>
public sealed class MstMember
{
    readonly MemberInfo member;
    readonly bool isFollowed;

    internal MstMember(MemberInfo member, string key)
    {
        this.member = member;
        Key = key;
        Type = member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;
        IsReadOnly = member is PropertyInfo { SetMethod: null };
        IsIdMap = member.IsDefined(typeof(IdMapMemberAttribute));
        PassesInShares = member.IsDefined(typeof(PassesInSharesAttribute));
        var reference = member.GetCustomAttribute<RecordReferenceAttribute>();
        ReferencedClass = reference?.RecordType;
        isFollowed = reference?.IsFollowed == true;
    }

    public string Key { get; }

    /// <summary>What the member is called in the record class.</summary>
    public string Name => member.Name;

    public Type Type { get; }

    /// <summary>Written, but ignored when reading.</summary>
    public bool IsReadOnly { get; }

    /// <summary>A map by id that is stored as a list.</summary>
    public bool IsIdMap { get; }

    /// <inheritdoc cref="PassesInSharesAttribute"/>
    public bool PassesInShares { get; }

    /// <summary>The class of the records whose ids the member holds.</summary>
    public Type? ReferencedClass { get; }

    /// <summary>Whether other records can be reached through the member.</summary>
    internal bool IsReferring => isFollowed || ElementType is { IsClass: true } type && type != typeof(string);

    Type ElementType => Type.IsArray ? Type.GetElementType()! : Type.IsGenericType ? Type.GetGenericArguments()[^1] : Type;

    public object? Get(object record) => member is FieldInfo field ? field.GetValue(record) : ((PropertyInfo)member).GetValue(record);

    public void Set(object record, object? value)
    {
        if (member is FieldInfo field) field.SetValue(record, value);
        else ((PropertyInfo)member).SetValue(record, value);
    }

    /// <summary>The values of a list or map, else the value itself; nothing for a missing one.</summary>
    internal IEnumerable<object> GetElements(object record) => Get(record) switch
    {
        null => [],
        IDictionary map => map.Values.Cast<object>(),
        IEnumerable list => list.Cast<object>(),
        var value => [value],
    };
}
