using System.Globalization;
using System.IO.MemoryMappedFiles;
using System.Text;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>
/// Icons by name: our own as "gold", those of the interface set as "ph/house" (filled) or "ph/check-bold" (lines), and those
/// for skills, gear and materials as "game/anvil".
/// </summary>
public sealed unsafe class Icons
{
    readonly Dictionary<string, Icon?> icons = [];
    readonly Lazy<MemoryMappedViewAccessor> outlines = new(OpenOutlines);

    /// <summary>Null when there is no icon of this name.</summary>
    public Icon? Find(string name)
    {
        if (!icons.TryGetValue(name, out var icon))
            icons.Add(name, icon = name.Contains('/') ? ReadOutline(name) : ReadDrawing(name));
        return icon;
    }

    Icon? ReadDrawing(string name)
    {
        if (ContentFolder.Find($"glyphs/{name}.skp") is not { } file) return null;
        using var data = SKData.Create(file);
        return new Icon(SKPicture.Deserialize(data));
    }

    /// <summary>Of many megabytes only what is looked at is ever read.</summary>
    static MemoryMappedViewAccessor OpenOutlines()
    {
        string path = ContentFolder.Get("icons/paths.txt");
        using var file = MemoryMappedFile.CreateFromFile(path, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
        return file.CreateViewAccessor(0, new FileInfo(path).Length, MemoryMappedFileAccess.Read);
    }

    /// <summary>The lines are sorted by name, so halving the text finds one among thousands.</summary>
    Icon? ReadOutline(string name)
    {
        byte[] key = Encoding.ASCII.GetBytes(name + '\t');
        var text = outlines.Value;
        byte* start = null;
        text.SafeMemoryMappedViewHandle.AcquirePointer(ref start);
        try
        {
            return FindLine(new(start, (int)text.Capacity), key) is { } line ? ParseOutline(line) : null;
        }
        finally
        {
            text.SafeMemoryMappedViewHandle.ReleasePointer();
        }
    }

    static string? FindLine(ReadOnlySpan<byte> rest, byte[] key)
    {
        while (!rest.IsEmpty)
        {
            int start = rest[..(rest.Length / 2)].LastIndexOf((byte)'\n') + 1;
            var line = rest[start..];
            line = line[..line.IndexOf((byte)'\n')];
            if (line.StartsWith(key)) return Encoding.ASCII.GetString(line[key.Length..]);
            rest = line.SequenceCompareTo(key) < 0 ? rest[(start + line.Length + 1)..] : rest[..start];
        }
        return null;
    }

    static Icon ParseOutline(string sideAndPath)
    {
        int tab = sideAndPath.IndexOf('\t');
        float side = float.Parse(sideAndPath.AsSpan(0, tab), CultureInfo.InvariantCulture);
        return new Icon(SKPath.ParseSvgPathData(sideAndPath[(tab + 1)..]), side);
    }
}
