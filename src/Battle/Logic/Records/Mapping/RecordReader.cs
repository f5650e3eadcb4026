/*
 * Builds records from JSON by recursion. Read picks the way by target type and JSON kind,
 * ReadRecord fills an object member by member from its MstMemberTable, and ReadMember comes back
 * to Read for each value. Null from Read means "no value", so a member keeps its default. Bad data
 * surfaces as a RecordException whose path grows on the way out: a fault in b inside a reads
 * "a.b".
 */
using System.Collections;
using System.Globalization;
using System.Text.Json;

namespace KelGameLogic;

/// <summary>Makes records from JSON. Unknown keys are ignored, and members without a key keep their defaults.</summary>
/// <param name="asMasterData">Records may name their class.</param>
sealed class RecordReader(bool asMasterData)
{
    /// <exception cref="RecordException"/>
    public object? Read(Type type, JsonElement json)
    {
        // Convert.ChangeType can't convert to a nullable type, so uint? is read as uint.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (json.ValueKind == JsonValueKind.Null) return null;
        if (type == typeof(FInt)) return ReadNumber(json);
        if (type == typeof(FVector)) return new FVector(ReadNumber(json, "x"), ReadNumber(json, "y"));
        // An object in the place of a string, number or enum goes to ReadPlainValue, where
        // GetBoolean throws and ReadMember reports it.
        return json.ValueKind switch
        {
            JsonValueKind.Object when !type.IsAssignableTo(typeof(IConvertible)) => ReadRecord(type, json),
            JsonValueKind.Array => ReadList(type, json),
            _ => ReadPlainValue(type, json),
        };
    }

    object ReadRecord(Type type, JsonElement json)
    {
        // The declared type limits the choice: Find throws for an unknown class or one that can't
        // be assigned to it.
        if (asMasterData && !type.IsGenericType && json.TryGetProperty("type", out var name))
            type = RecordClasses.Find(name.GetString(), type);
        if (type.IsAbstract) throw new RecordException($"a {type.Name} needs a type");
        object record = Activator.CreateInstance(type, nonPublic: true)!;
        // A JSON null counts like a missing key: the value from the constructor or initializer
        // stays.
        foreach (var member in MstMemberTable.For(type).Members)
            if (!member.IsReadOnly && json.TryGetProperty(member.Key, out var stored) && ReadMember(member, stored) is { } value)
                member.Set(record, value);
        return record;
    }

    object? ReadMember(MstMember member, JsonElement json)
    {
        try
        {
            return member.IsIdMap ? ReadIdMap(member.Type, json) : Read(member.Type, json);
        }
        catch (Exception e) when (RecordException.IsBadData(e))
        {
            throw RecordException.Under(member.Key, e);
        }
    }

    object ReadList(Type type, JsonElement json)
    {
        var elementType = type.GetElementType() ?? (type.IsGenericType ? type.GetGenericArguments()[0] : null);
        if (elementType == null) throw new RecordException($"a list where a {type.Name} belongs");
        var array = Array.CreateInstance(elementType, json.GetArrayLength());
        int index = 0;
        // A list has no default to fall back on, so a null entry fails the whole list.
        foreach (var element in json.EnumerateArray())
            array.SetValue(Read(elementType, element) ?? throw new RecordException("an empty entry"), index++);
        return type.IsArray ? array : Activator.CreateInstance(type, array)!;
    }

    IDictionary ReadIdMap(Type type, JsonElement json)
    {
        var map = (IDictionary)Activator.CreateInstance(type)!;
        // Keys come from the records' own ids; a duplicate id makes Add throw, which ReadMember
        // reports under the member's key.
        foreach (object record in (Array)ReadList(type.GetGenericArguments()[1].MakeArrayType(), json))
            map.Add(MstMemberTable.IdOf(record), record);
        return map;
    }

    static FInt ReadNumber(JsonElement json, string key) => json.TryGetProperty(key, out var part) ? ReadNumber(part) : FInt.Zero;

    static FInt ReadNumber(JsonElement json) => json.TryGetProperty("raw", out var raw) ? FInt.FromRaw(raw.ToLong()) : FInt.Zero;

    static object ReadPlainValue(Type type, JsonElement json)
    {
        // Decimal keeps whole numbers exact and lets 3.0 become the uint 3; a number out of the
        // type's range throws OverflowException.
        object value = json.ValueKind switch
        {
            JsonValueKind.Number => json.GetDecimal(),
            JsonValueKind.String => json.GetString()!,
            _ => json.GetBoolean(),
        };
        // Enums are read by number, also from a string like "2", but not by name. Enum.ToObject
        // accepts numbers without a named constant.
        return type.IsEnum
            ? Enum.ToObject(type, Convert.ChangeType(value, Enum.GetUnderlyingType(type), CultureInfo.InvariantCulture))
            : Convert.ChangeType(value, type, CultureInfo.InvariantCulture);
    }
}
