using System.Collections;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Json;

namespace KelGameLogic;

/// <summary>
/// Writes what a step is compared by: JSON text whose objects have their keys in alphabetical order without regard to
/// case. Of two entries with the same key the later one counts; missing values are left out.
/// </summary>
public sealed class DumpWriter
{
    readonly record struct Entry(string Key, int Start, int End) : IComparable<Entry>
    {
        public bool HasKeyOf(Entry other) => string.Equals(Key, other.Key, StringComparison.OrdinalIgnoreCase);

        public int CompareTo(Entry other) =>
            HasKeyOf(other) ? Start.CompareTo(other.Start) : string.Compare(Key, other.Key, StringComparison.OrdinalIgnoreCase);
    }

    readonly StringBuilder text = new();
    readonly StringBuilder sorted = new();
    readonly List<Entry> entries = [];

    public static string ToJson(IDumped root)
    {
        var writer = new DumpWriter();
        writer.AppendObject(root);
        return writer.text.ToString();
    }

    public void Write(string key, object? value)
    {
        if (value == null) return;
        int start = text.Length;
        Append(value);
        entries.Add(new(key, start, text.Length));
    }

    void Append(object? value)
    {
        switch (value)
        {
            case null: text.Append("null"); break;
            case bool flag: text.Append(flag ? "true" : "false"); break;
            case FInt number: text.Append(CultureInfo.InvariantCulture, $"{number.RawValue}"); break;
            case FVector vector:
                text.Append(CultureInfo.InvariantCulture, $$"""{"x":{{vector.x.RawValue}},"y":{{vector.y.RawValue}}}""");
                break;
            case Enum or string or Type: AppendText(value.ToString()!); break;
            case IDumped item: AppendObject(item); break;
            case Entity entity: text.Append(entity.Id); break;
            case IEnumerable list: AppendList(list); break;
            case IFormattable number when value is ValueType:
                text.Append(number.ToString(null, CultureInfo.InvariantCulture));
                break;
            default: AppendText(value.GetType().Name); break;
        }
    }

    void AppendText(string value) => text.Append('"').Append(JsonEncodedText.Encode(value).Value).Append('"');

    void AppendList(IEnumerable list)
    {
        text.Append('[');
        bool first = true;
        foreach (object? item in list)
        {
            if (!first) text.Append(',');
            first = false;
            Append(item);
        }
        text.Append(']');
    }

    void AppendObject(IDumped item)
    {
        int first = entries.Count, start = text.Length;
        item.Dump(this);
        StableSort.Sort(CollectionsMarshal.AsSpan(entries)[first..], Comparer<Entry>.Default);

        sorted.Clear();
        for (int i = first; i < entries.Count; i++)
        {
            if (i + 1 < entries.Count && entries[i].HasKeyOf(entries[i + 1])) continue;
            sorted.Append(sorted.Length == 0 ? '{' : ',').Append('"').Append(entries[i].Key).Append("\":");
            sorted.Append(text, entries[i].Start, entries[i].End - entries[i].Start);
        }
        if (sorted.Length == 0) sorted.Append('{');
        text.Length = start;
        text.Append(sorted).Append('}');
        entries.RemoveRange(first, entries.Count - first);
    }
}
