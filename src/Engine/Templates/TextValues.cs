using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// Turns the text of attributes into values. A reader throws a <see cref="FormatException"/> that says what it expects.
/// </summary>
public sealed class TextValues
{
    readonly ConcurrentDictionary<Type, Func<string, object>> readers = new();

    public TextValues()
    {
        Add(static text => text);
        Add(static text => text switch
        {
            "yes" or "true" => true,
            "no" or "false" => false,
            _ => throw new FormatException($"'{text}' is neither yes nor no."),
        });
        Add(Number<int>);
        Add(Number<uint>);
        Add(Number<long>);
        Add(Number<ulong>);
        Add(Number<float>);
        Add(Number<double>);
        Add(static text => Floats(text, 2) is var v && v.Length == 1 ? new Vector2(v[0]) : new Vector2(v));
        Add(static text => Floats(text, 3) is var v && v.Length == 1 ? new Vector3(v[0]) : new Vector3(v));
        Add(static text => Floats(text, 4) is var v && v.Length == 1 ? new Vector4(v[0]) : new Vector4(v));
        Add(static text => Floats(text, 3) is { Length: 3 } v
            ? Angles.FromEuler(new(v)) : throw new FormatException("A rotation has three angles."));
        Add(static text => Color.Parse(text));
        Add(JointKeys.Parse);
        Add(Curve.Parse);
        Add(Condition.Parse);
        Add(SoundClip.Parse);
    }

    /// <summary>Teaches templates to write values of a type, such as pictures by the name of their file.</summary>
    public void Add<T>(Func<string, T> read) where T : notnull => readers[typeof(T)] = text => read(text);

    public bool Knows(Type type) => readers.ContainsKey(type) || type.IsEnum || Nullable.GetUnderlyingType(type) is not null;

    public object Read(Type type, string text)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner) return Read(inner, text);
        if (readers.TryGetValue(type, out var read)) return read(text);
        if (type.IsEnum) return ReadEnum(type, text);
        throw new FormatException($"A value of type {type.Name} can't be written in an attribute.");
    }

    /// <summary>The type of the items if the type is an array or a list.</summary>
    internal static Type? ItemType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && typeof(IEnumerable).IsAssignableFrom(type) && type.GetGenericArguments() is [var item] ? item
        : null;

    /// <summary>Makes the array or list of a member from its items.</summary>
    internal static object MakeList(Type type, Type item, IReadOnlyList<object?> items)
    {
        if (type.IsArray || !type.IsAssignableFrom(typeof(List<>).MakeGenericType(item)))
        {
            var array = Array.CreateInstance(item, items.Count);
            for (int i = 0; i < items.Count; i++) array.SetValue(items[i], i);
            return array;
        }
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(item), items.Count)!;
        foreach (object? value in items) list.Add(value);
        return list;
    }

    static object ReadEnum(Type type, string text) =>
        Enum.TryParse(type, text.Replace(' ', ','), ignoreCase: true, out object? value) ? value
        : throw new FormatException($"'{text}' is none of {string.Join(", ", Enum.GetNames(type))}.");

    static T Number<T>(string text) where T : INumber<T> =>
        T.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value
        : throw new FormatException($"'{text}' is no "
            + (typeof(T) == typeof(float) || typeof(T) == typeof(double) ? "number." : "whole number in range."));

    /// <summary>Reads so many numbers; a single one stands for all.</summary>
    static float[] Floats(string text, int count)
    {
        string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return parts.Length == 1 || parts.Length == count ? Array.ConvertAll(parts, Number<float>)
            : throw new FormatException($"'{text}' should be {count} numbers.");
    }
}
