using System.Globalization;
using System.Reflection;
using Microsoft.VisualBasic.FileIO;

namespace Vorsk.ContentBuild.Masters;

/// <summary>Reads tables that are written as text: a line with the names of the columns, then a line for each row.</summary>
static class Sheet
{
    /// <summary>Makes a record of each row. Its constructor takes the row's place, and then the columns by their names.</summary>
    /// <exception cref="ContentException"/>
    public static IReadOnlyList<T> Read<T>(string file)
    {
        string[] lines = File.ReadAllLines(file);
        var start = new Place(file, 1);
        string[] columns = Cells(start, lines.FirstOrDefault(""));
        if (columns.Distinct().Count() < columns.Length) throw start.Fault("two columns have the same name");
        return [.. lines.Skip(1).Select((line, index) => Read(new Place(file, index + 2), line))];

        T Read(Place place, string line)
        {
            string[] cells = Cells(place, line);
            if (cells.Length != columns.Length)
                throw place.Fault($"{columns.Length} columns belong here, and there are {cells.Length}");
            return Create<T>(place, columns.Zip(cells).ToDictionary(cell => cell.First, cell => (place, cell.Second)));
        }
    }

    /// <summary>Makes one record of a table whose rows are names and values.</summary>
    /// <exception cref="ContentException"/>
    public static T ReadValues<T>(string file) =>
        Create<T>(new Place(file, 1), Index(Read<ValueRow>(file), row => row.Name, row => row.Place)
            .ToDictionary(row => row.Key, row => (row.Value.Place, row.Value.Value)));

    /// <summary>Rows by what each has for itself.</summary>
    /// <exception cref="ContentException">Two rows have the same.</exception>
    public static Dictionary<TKey, T> Index<TKey, T>(IEnumerable<T> rows, Func<T, TKey> key, Func<T, Place> place)
        where TKey : notnull
    {
        var index = new Dictionary<TKey, T>();
        foreach (var row in rows)
            if (!index.TryAdd(key(row), row)) throw place(row).Fault($"{key(row)} is there twice");
        return index;
    }

    sealed record ValueRow(Place Place, string Name, string Value, string Meaning);

    static string[] Cells(Place place, string line)
    {
        using var parser = new TextFieldParser(new StringReader(line)) { Delimiters = [","], TrimWhiteSpace = false };
        try
        {
            return parser.ReadFields() ?? throw place.Fault("a row belongs here");
        }
        catch (MalformedLineException)
        {
            throw place.Fault("the quotation marks don't fit together");
        }
    }

    static T Create<T>(Place place, Dictionary<string, (Place Place, string Text)> cells)
    {
        var parameters = typeof(T).GetConstructors().Single().GetParameters();
        object?[] values = new object?[parameters.Length];
        for (int i = 0; i < values.Length; i++)
        {
            string name = char.ToLowerInvariant(parameters[i].Name![0]) + parameters[i].Name![1..];
            if (parameters[i].ParameterType == typeof(Place)) values[i] = place;
            else if (cells.Remove(name, out var cell))
                values[i] = Parse(parameters[i], cell.Text) ?? Missing(cell.Place, name, cell.Text, parameters[i]);
            else throw place.Fault($"{name} is missing");
        }
        if (cells.FirstOrDefault() is { Key: { } unknown, Value.Place: var where })
            throw where.Fault($"nobody knows what {unknown} is");
        return (T)Activator.CreateInstance(typeof(T), values)!;
    }

    static object? Parse(ParameterInfo parameter, string text)
    {
        var type = Nullable.GetUnderlyingType(parameter.ParameterType) ?? parameter.ParameterType;
        if (type == typeof(string)) return text;
        if (type == typeof(int[]))
            return text.Split(' ').Select(WholeNumber).ToList() is var list && list.Contains(null)
                ? null
                : list.Select(number => number!.Value).ToArray();
        if (type == typeof(int)) return WholeNumber(text);
        if (type == typeof(long))
            return long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out long id) ? id : null;
        return double.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out double value) ? value : null;
    }

    static int? WholeNumber(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : null;

    /// <summary>An empty cell stands for no number, where there may be none.</summary>
    static object? Missing(Place place, string column, string text, ParameterInfo parameter) =>
        text.Length == 0 && Nullable.GetUnderlyingType(parameter.ParameterType) != null ? null
            : throw place.Fault($"{column}: '{text}' is no number that fits here");
}
