namespace KelGameLogic;

/// <summary>The field or property is stored in master data under this key.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class StorageKeyAttribute(string key) : Attribute
{
    public string Key { get; } = key;
}

/// <summary>The member holds the id of its record.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class RecordIdMarkerAttribute : Attribute;

/// <summary>The member holds the name of its record.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class RecordNameMarkerAttribute : Attribute;

/// <summary>The member is a map from id to record, stored as a list of records.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class IdMapMemberAttribute : Attribute;

/// <summary>The member is the id of a record of another class, or a list of such ids.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public class RecordReferenceAttribute(Type recordType) : Attribute
{
    public Type RecordType { get; } = recordType;

    /// <summary>Off, a search for all that a record needs doesn't go on to the other one.</summary>
    public bool IsFollowed { get; init; } = true;
}

/// <summary>The member is the number of a node in the same graph.</summary>
public sealed class NodeReferenceAttribute : RecordReferenceAttribute
{
    public NodeReferenceAttribute() : base(typeof(AINodeData)) => IsFollowed = false;
}

/// <summary>
/// The member is a time in milliseconds that passes in shares of the whole. Each share is rounded down, so a stored time must be
/// a little shorter than its steps, or it takes one step more.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PassesInSharesAttribute : Attribute;
