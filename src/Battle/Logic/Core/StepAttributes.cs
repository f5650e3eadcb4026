namespace KelGameLogic;

/// <summary>The field starts every step as 0, null or empty, also in a newly taken object.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FreshAttribute : Attribute;

/// <summary>
/// Objects of the class outlive a step and never change while a battle runs, so all worlds point to the same one.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Interface)]
public sealed class SharedAttribute : Attribute;

/// <summary>The member is part of the digest of a step, under this key or else under its own name.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class DumpAttribute(string? key = null) : Attribute
{
    public string? Key { get; } = key;
}
