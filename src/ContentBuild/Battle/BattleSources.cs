namespace Vorsk.ContentBuild.Battle;

/// <summary>All that is written for battles: the records with their pieces put in, and the curves.</summary>
sealed class BattleSources
{
    /// <summary>Its pieces, values and curves are known in every file.</summary>
    const string CommonFile = "common.json";

    readonly Dictionary<(Type Class, string Name), SourceRecord> byName = [];
    readonly Dictionary<(Type Class, uint Id), SourceRecord> byId = [];

    public Dictionary<string, decimal[]> Curves { get; } = [];
    public IReadOnlyCollection<SourceRecord> Records => byId.Values;

    /// <exception cref="ContentException"/>
    public static BattleSources Read(string folder)
    {
        var sources = new BattleSources();
        var common = SourceReader.Read(Path.Combine(folder, CommonFile));
        foreach (var (name, curve) in PieceReader.Members(common.Find("curves"))) sources.Curves.Add(name, Numbers(curve));
        var pieces = PieceReader.Read(common.Find("pieces"));
        var values = PieceReader.Members(common.Find("values")).ToDictionary(member => member.Key, member => member.Value);
        foreach (string file in Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal))
            if (Path.GetFileName(file) != CommonFile) sources.ReadFile(file, pieces, values);
        return sources;
    }

    static decimal[] Numbers(SourceNode curve) =>
        [.. curve is SourceList list ? list.Items.Select(item =>
            item is SourceNumber number ? number.Value : throw item.Place.Fault("a number belongs here"))
            : throw curve.Place.Fault("a curve is a list of numbers")];

    void ReadFile(
        string file, IReadOnlyDictionary<string, Piece> commonPieces, IReadOnlyDictionary<string, SourceNode> commonValues)
    {
        var root = SourceReader.Read(file);
        var pieces = new Dictionary<string, Piece>(commonPieces);
        foreach (var (name, piece) in PieceReader.Read(root.Find("pieces"))) pieces[name] = piece;
        var values = new Dictionary<string, SourceNode>(commonValues);
        foreach (var (name, value) in PieceReader.Members(root.Find("values"))) values[name] = value;
        var expansion = new Expansion(pieces, values, values);
        foreach (var member in root.Members)
            if (member.Key is not ("pieces" or "values"))
                foreach (var record in SourceTables.Read(file, member with { Value = expansion.Expand(member.Value) }))
                    Add(record);
    }

    void Add(SourceRecord record)
    {
        if (!byId.TryAdd((record.Class, record.Id), record))
            throw record.Body.Place.Fault($"{record.Name} has the id of {byId[(record.Class, record.Id)].Name}");
        if (!byName.TryAdd((record.Class, record.Name), record))
            throw record.Body.Place.Fault($"there are two records {record.Name}");
    }

    /// <summary>A record by its name. Those of the same family are found without its name before theirs.</summary>
    public SourceRecord? Find(Type recordClass, string name, string family) =>
        byName.GetValueOrDefault((recordClass, $"{family}/{name}")) ?? byName.GetValueOrDefault((recordClass, name));
}
