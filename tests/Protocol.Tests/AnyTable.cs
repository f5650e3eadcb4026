using System.Collections;
using System.Reflection;
using Google.FlatBuffers;
using Tamrel.Network;

namespace Vorsk.Protocol.Tests;

/// <summary>Writes and reads a table of any type, field by field, through its generated operations.</summary>
static class AnyTable
{
    static readonly Dictionary<Type, Field[]> fields = All.ToDictionary(table => table, FieldsOf);

    public static IEnumerable<Type> All =>
        typeof(MessageTable).Assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(IFlatbufferObject)));

    /// <summary>A message with every field set, nested tables too, and what <see cref="Describe"/> has to say of it.</summary>
    public static (byte[] Message, string Description) Full(Type table)
    {
        var builder = new FlatBufferBuilder(32);
        var (offset, description) = Write(builder, table);
        builder.Finish(offset);
        return (builder.SizedByteArray(), description);
    }

    public static byte[] Empty(Type table)
    {
        var builder = new FlatBufferBuilder(32);
        builder.StartTable(fields[table].Length);
        builder.Finish(builder.EndTable());
        return builder.SizedByteArray();
    }

    /// <summary>Reads a message as outside bytes are read; null when it is refused.</summary>
    public static string? Read(Type table, byte[] message, ProtocolLog log)
    {
        object?[] arguments = [message, log, null];
        var read = typeof(MessageTable).GetMethod(nameof(MessageTable.TryRead))!.MakeGenericMethod(table);
        return (bool)read.Invoke(null, arguments)! ? Describe(arguments[2]!) : null;
    }

    /// <summary>Reads every field of a table and of all within it.</summary>
    public static string Describe(object view) =>
        $"{{{string.Join(" ", fields[view.GetType()].Select(field => $"{field.Name}={Text(field.Read(view))}"))}}}";

    static string Text(object? value) => value switch
    {
        null => "none",
        string text => $"'{text}'",
        IFlatbufferObject table => Describe(table),
        IEnumerable list => $"[{string.Join(",", list.Cast<object?>().Select(Text))}]",
        _ => FormattableString.Invariant($"{value}"),
    };

    static (int Offset, string Description) Write(FlatBufferBuilder builder, Type table)
    {
        var written = fields[table].Select((field, slot) => (field, value: field.Sample(builder, slot))).ToArray();
        table.GetMethod($"Start{table.Name}")?.Invoke(null, [builder]);
        foreach (var (field, (value, _)) in written) field.Add.Invoke(null, [builder, value]);
        var description = string.Join(" ", written.Select(item => $"{item.field.Name}={item.value.Text}"));
        return (ValueOf(table.GetMethod($"End{table.Name}")!.Invoke(null, [builder])!), $"{{{description}}}");
    }

    static int ValueOf(object offset) => (int)offset.GetType().GetField("Value")!.GetValue(offset)!;

    static Field[] FieldsOf(Type table) => [..
        from method in table.GetMethods(BindingFlags.Public | BindingFlags.Static)
        where method.Name.StartsWith("Add", StringComparison.Ordinal) && method.GetParameters().Length == 2
        select new Field(table, method)];

    sealed record Field(Type Table, MethodInfo Add)
    {
        public string Name => Add.Name["Add".Length..];

        public object? Read(object view)
        {
            if (Table.GetProperty(Name) is { } property) return property.GetValue(view);

            var length = (int)Table.GetProperty($"{Name}Length")!.GetValue(view)!;
            var element = Table.GetMethod(Name, [typeof(int)])!;
            return Enumerable.Range(0, length).Select(i => element.Invoke(view, [i])).ToArray();
        }

        /// <summary>A value that differs from the default and from that of the other fields.</summary>
        public (object Value, string Text) Sample(FlatBufferBuilder builder, int slot)
        {
            var type = Add.GetParameters()[1].ParameterType;
            if (type != typeof(VectorOffset)) return Sample(builder, type, slot);

            var create = Table.GetMethods().First(method =>
                method.Name == $"Create{Name}Vector" && method.GetParameters()[1].ParameterType.IsArray);
            var elementType = create.GetParameters()[1].ParameterType.GetElementType()!;
            var elements = Enumerable.Range(slot, 3).Select(i => Sample(builder, elementType, i)).ToArray();
            var array = Array.CreateInstance(elementType, elements.Length);
            for (var i = 0; i < elements.Length; i++) array.SetValue(elements[i].Value, i);
            return (create.Invoke(null, [builder, array])!, $"[{string.Join(",", elements.Select(element => element.Text))}]");
        }

        static (object Value, string Text) Sample(FlatBufferBuilder builder, Type type, int slot)
        {
            if (type == typeof(StringOffset)) return (builder.CreateString($"ข้อความ {slot}"), $"'ข้อความ {slot}'");
            if (type.IsGenericType)
            {
                var (offset, description) = Write(builder, type.GetGenericArguments()[0]);
                return (Activator.CreateInstance(type, offset)!, description);
            }

            object value = type.IsEnum
                ? Enum.GetValues(type).GetValue(Enum.GetValues(type).Length - 1)!
                : Type.GetTypeCode(type) switch
                {
                    TypeCode.Boolean => true,
                    TypeCode.SByte => (sbyte)(sbyte.MinValue + slot),
                    TypeCode.Byte => (byte)(byte.MaxValue - slot),
                    TypeCode.Int16 => (short)(short.MinValue + slot),
                    TypeCode.UInt16 => (ushort)(ushort.MaxValue - slot),
                    TypeCode.Int32 => int.MinValue + slot,
                    TypeCode.UInt32 => uint.MaxValue - (uint)slot,
                    TypeCode.Int64 => long.MinValue + slot,
                    TypeCode.UInt64 => ulong.MaxValue - (ulong)slot,
                    TypeCode.Single => slot + 0.5f,
                    TypeCode.Double => slot + 0.25,
                    _ => throw new NotSupportedException(type.Name),
                };
            return (value, Text(value));
        }
    }
}
