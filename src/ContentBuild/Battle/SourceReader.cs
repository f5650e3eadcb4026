using System.Text.Json;

namespace Vorsk.ContentBuild.Battle;

/// <summary>Reads a JSON file together with the lines on which its values stand.</summary>
ref struct SourceReader
{
    readonly string file;
    readonly ReadOnlySpan<byte> json;
    Utf8JsonReader reader;
    int line = 1, counted;

    SourceReader(string file, ReadOnlySpan<byte> json)
    {
        this.file = file;
        this.json = json;
        reader = new Utf8JsonReader(json, new JsonReaderOptions { MaxDepth = 256 });
    }

    /// <exception cref="ContentException"/>
    public static SourceObject Read(string file)
    {
        byte[] json = File.ReadAllBytes(file);
        try
        {
            var source = new SourceReader(file, json);
            source.reader.Read();
            var root = source.ReadValue();
            source.reader.Read();
            return root as SourceObject ?? throw root.Place.Fault("a file holds one object");
        }
        catch (JsonException e)
        {
            throw new ContentException(file, (int)(e.LineNumber ?? 0) + 1, e.Message);
        }
    }

    SourceNode ReadValue()
    {
        var place = Here();
        return reader.TokenType switch
        {
            JsonTokenType.StartObject => ReadObject(place),
            JsonTokenType.StartArray => ReadList(place),
            JsonTokenType.String => new SourceText(place, reader.GetString()!),
            JsonTokenType.Number => new SourceNumber(place, reader.GetDecimal()),
            JsonTokenType.Null => new SourceNothing(place),
            _ => new SourceFlag(place, reader.GetBoolean()),
        };
    }

    SourceObject ReadObject(Place place)
    {
        var members = new List<SourceMember>();
        var keys = new HashSet<string>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            string key = reader.GetString()!;
            if (!keys.Add(key)) throw Here().Fault($"'{key}' stands here twice");
            reader.Read();
            members.Add(new(key, ReadValue()));
        }
        return new(place, members);
    }

    SourceList ReadList(Place place)
    {
        var items = new List<SourceNode>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) items.Add(ReadValue());
        return new(place, items);
    }

    Place Here()
    {
        int start = (int)reader.TokenStartIndex;
        line += json[counted..start].Count((byte)'\n');
        counted = start;
        return new(file, line);
    }
}
