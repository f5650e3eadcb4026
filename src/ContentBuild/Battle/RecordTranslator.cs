using System.Globalization;
using System.Text.Json.Nodes;
using KelGameLogic;

namespace Vorsk.ContentBuild.Battle;

/// <summary>
/// Turns one record of the sources into its stored form. What a value means follows from the member of the record class
/// that it is for.
/// </summary>
/// <param name="faults">
/// Takes what is wrong, so that one run can tell all of it. Records that use the same piece have its faults in common.
/// </param>
sealed class RecordTranslator(
    BattleSources sources, SourceRecord record, Dictionary<(Place, string), ContentException> faults)
{
    /// <summary>Names in the place of another record: the one that the name stands in, and none at all.</summary>
    const string Self = "this", Nothing = "none";

    readonly Stack<string> path = new([record.Name]);
    NodeNumbers? graph;

    public static JsonObject Translate(
        BattleSources sources, SourceRecord record, Dictionary<(Place, string), ContentException> faults) =>
        new RecordTranslator(sources, record, faults).ReadRecord(record.Class, record.Body);

    JsonObject? Fault(SourceNode node, string message)
    {
        faults.TryAdd((node.Place, message), node.Place.Fault($"{string.Join('.', path.Reverse())}: {message}"));
        return null;
    }

    JsonNode? Read(Type type, SourceNode node)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(FVector)) return ReadVector(node);
        if (type == typeof(string))
            return node is SourceText text && ReadTexts(text) is [var only] ? only : Fault(node, "a single text belongs here");
        if (type == typeof(bool)) return node is SourceFlag flag ? flag.Value : Fault(node, "true or false belongs here");
        if (type.IsEnum) return ReadConstant(type, node);
        if (ElementOf(type) is { } element) return ReadList(element, node);
        if (IsNumber(type)) return ReadNumbers(type, node) is [var number] ? number : Fault(node, "a single number belongs here");
        return ReadRecord(type, node);
    }

    static Type? ElementOf(Type type) => type.IsArray ? type.GetElementType() : null;

    static bool IsNumber(Type type) =>
        type == typeof(FInt) || type == typeof(uint) || type == typeof(int) || type == typeof(byte);

    JsonNode?[]? ReadNumbers(Type type, SourceNode node) => node switch
    {
        SourceNumber number => Calculate(node, () => [Store(type, number.Value)]),
        SourceText formula => Calculate(node, () =>
            [.. Formula.Evaluate(formula.Value, sources.Curves)
                .Select(value => Store(type, type == typeof(FInt) ? value : decimal.Round(value)))]),
        _ => null,
    };

    /// <summary>"{20 * skill}%" gives one text for each level.</summary>
    JsonNode?[] ReadTexts(SourceText node) => node.Value.Split('{', '}') is [var before, var formula, var after]
        ? Calculate(node, () => [.. Formula.Evaluate(formula, sources.Curves).Select(value => before + ForReaders(value) + after)])
        : [node.Value];

    /// <summary>Small numbers with a digit behind the point, as a level often adds less than 1 to them.</summary>
    static string ForReaders(decimal value) =>
        decimal.Round(value, value < 20 ? 1 : 0, MidpointRounding.AwayFromZero).ToString("0.#", CultureInfo.InvariantCulture);

    JsonNode?[] Calculate(SourceNode node, Func<JsonNode?[]> calculation)
    {
        try
        {
            return calculation();
        }
        catch (Exception e) when (e is FormatException or OverflowException or DivideByZeroException)
        {
            Fault(node, e.Message);
            return [null];
        }
    }

    static JsonNode Store(Type type, decimal value)
    {
        if (type == typeof(FInt)) return new JsonObject { ["raw"] = (long)decimal.Round(value * FInt.OneRaw) };
        if (value != decimal.Truncate(value))
            throw new FormatException($"{value.ToString(CultureInfo.InvariantCulture)} is no whole number");
        return JsonValue.Create(Convert.ToInt64(Convert.ChangeType(value, type, CultureInfo.InvariantCulture),
            CultureInfo.InvariantCulture));
    }

    JsonObject? ReadVector(SourceNode node) =>
        node is SourceList { Items: [var x, var y] }
            ? new JsonObject { ["x"] = Read(typeof(FInt), x), ["y"] = Read(typeof(FInt), y) }
            : Fault(node, "a place is written as [x, y]");

    JsonNode? ReadConstant(Type type, SourceNode node) =>
        node is SourceText text && Enum.TryParse(type, text.Value, out object? constant) && !char.IsAsciiDigit(text.Value[0])
            ? JsonValue.Create(Convert.ToInt64(constant, CultureInfo.InvariantCulture))
            : Fault(node, $"one of {string.Join(", ", Enum.GetNames(type))} belongs here");

    /// <summary>
    /// A list of one may stand without its brackets. One of numbers may be a formula, and one of texts a text with a formula.
    /// </summary>
    JsonArray ReadList(Type element, SourceNode node)
    {
        if (node is SourceText && IsNumber(element)) return [.. ReadNumbers(element, node)!];
        if (node is SourceText text && element == typeof(string)) return [.. ReadTexts(text)];
        return [.. Items(node).Select(item => Read(element, item)).Where(item => item != null)];
    }

    static IReadOnlyList<SourceNode> Items(SourceNode node) => node is SourceList list ? list.Items : [node];

    JsonObject ReadRecord(Type type, SourceNode node)
    {
        var members = MstMemberTable.For(type).Members;
        if (node is not SourceObject source)
        {
            // A record that holds a single value is written as that value.
            return members is [var only] && !type.IsAbstract
                ? new JsonObject { [only.Key] = Read(only.Type, node) }
                : Fault(node, $"a {type.Name} belongs here") ?? [];
        }
        if (FindClass(type, source) is not { } recordClass) return [];
        members = MstMemberTable.For(recordClass).Members;
        var outerGraph = graph;
        var nodes = members.FirstOrDefault(member => member.IsIdMap);
        if (nodes != null) graph = new NodeNumbers(source.Find(ShortNames.Of(nodes)));

        var json = new JsonObject();
        if (!recordClass.IsGenericType && !recordClass.IsValueType) json["type"] = recordClass.FullName;
        foreach (var (key, value) in source.Members)
        {
            if (key == "type" && recordClass.IsClass || value == graph?.Source) continue;
            path.Push(key);
            if (members.FirstOrDefault(member => KeyOf(member, recordClass) == key) is { } member)
                json[member.Key] = ReadMember(member, value);
            else
            {
                string known = string.Join(", ", members.Select(ShortNames.Of));
                Fault(value, $"{recordClass.Name} has none of this name, but {known}");
            }
            path.Pop();
        }
        if (nodes != null) json[nodes.Key] = ReadNodes(nodes.Type.GetGenericArguments()[1]);
        graph = outerGraph;
        return json;
    }

    static string KeyOf(MstMember member, Type recordClass) =>
        member == MstMemberTable.For(recordClass).IdMember ? "id" : ShortNames.Of(member);

    Type? FindClass(Type type, SourceObject source)
    {
        if (type.IsValueType || source.Find("type") is not { } name)
        {
            if (!type.IsAbstract) return type;
            Fault(source, $"a {type.Name} needs a type");
            return null;
        }
        if (name is SourceText text && ShortNames.Find(text.Value, type) is [var found]) return found;
        Fault(name, $"the type is one of {string.Join(", ", ShortNames.All(type))}");
        return null;
    }

    JsonNode? ReadMember(MstMember member, SourceNode value)
    {
        if (member.ReferencedClass is { } other)
            return member.Type.IsArray
                ? new JsonArray([.. Items(value).Select(item => ReadReference(other, item))])
                : ReadReference(other, value);
        var json = Read(member.Type, value);
        return member.PassesInShares && json is JsonValue number ? JsonValue.Create(EndingOnStep(number.GetValue<long>())) : json;
    }

    /// <summary>The longest time whose rounded shares are complete with the last of its steps.</summary>
    static long EndingOnStep(long milliseconds)
    {
        long steps = milliseconds / GameLogicFacade.StepMilliseconds;
        return steps == 0 ? milliseconds : GameLogicFacade.StepMilliseconds * FInt.OneRaw / ((FInt.OneRaw + steps - 1) / steps);
    }

    JsonNode? ReadReference(Type recordClass, SourceNode node)
    {
        if (recordClass == typeof(AINodeData) && graph != null)
            return graph.NumberOf(node) is { } number
                ? number
                : Fault(node, $"the graph has no node '{(node as SourceText)?.Value}'");
        if (node is not SourceText text) return Fault(node, $"the name of a {recordClass.Name} belongs here");
        if (text.Value == Nothing) return 0;
        if (text.Value == Self && record.Class == recordClass) return record.Id;
        return sources.Find(recordClass, text.Value, record.Family) is { } found
            ? found.Id
            : Fault(node, $"there is no {recordClass.Name} '{text.Value}'");
    }

    /// <summary>The list grows meanwhile: nodes may hold further ones.</summary>
    JsonArray ReadNodes(Type nodeClass)
    {
        var json = new JsonArray();
        for (int i = 0; i < graph!.Nodes.Count; i++)
        {
            path.Push(graph.Nodes[i].Key);
            var node = ReadRecord(nodeClass, graph.Nodes[i].Value);
            node["id"] = i + 1;
            json.Add(node);
            path.Pop();
        }
        return json;
    }
}
