using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>
/// Icons by name: our own as "gold", those of the interface set as "ph/house" (filled) or "ph/check-bold" (lines), and those
/// for skills, gear and materials as "game/anvil".
/// </summary>
public sealed class Icons
{
    readonly Dictionary<string, Icon?> icons = [];
    readonly Lazy<byte[]> outlines = new(() => File.ReadAllBytes(ContentFolder.Get("icons/paths.txt")));

    /// <summary>Null when there is no icon of this name.</summary>
    public Icon? Find(string name)
    {
        if (!icons.TryGetValue(name, out var icon)) icons.Add(name, icon = name.Contains('/') ? ReadOutline(name) : ReadDrawing(name));
        return icon;
    }

    Icon? ReadDrawing(string name)
    {
        if (ContentFolder.Find($"glyphs/{name}.skp") is not { } file) return null;
        using var data = SKData.Create(file);
        return new Icon(SKPicture.Deserialize(data));
    }

    /// <summary>The lines are sorted by name, so halving the text finds one among thousands.</summary>
    Icon? ReadOutline(string name)
    {
        byte[] key = Encoding.ASCII.GetBytes(name + '\t');
        ReadOnlySpan<byte> rest = outlines.Value;
        while (!rest.IsEmpty)
        {
            int start = rest[..(rest.Length / 2)].LastIndexOf((byte)'\n') + 1;
            var line = rest[start..];
            line = line[..line.IndexOf((byte)'\n')];
            if (line.StartsWith(key)) return ParseOutline(Encoding.ASCII.GetString(line[key.Length..]));
            rest = line.SequenceCompareTo(key) < 0 ? rest[(start + line.Length + 1)..] : rest[..start];
        }
        return null;
    }

    Icon ParseOutline(string sideAndPath)
    {
        int tab = sideAndPath.IndexOf('\t');
        float side = float.Parse(sideAndPath.AsSpan(0, tab), CultureInfo.InvariantCulture);
        return new Icon(SKPath.ParseSvgPathData(sideAndPath[(tab + 1)..]), side);
    }
}
