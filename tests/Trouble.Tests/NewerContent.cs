using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Tamrel.Network;
using Vorsk.Client;
using Vorsk.Engine;

namespace Vorsk.Trouble.Tests;

/// <summary>The game's content as a later version would publish it.</summary>
sealed class NewerContent
{
    const string Archive = "gdmstdata";

    readonly string downloads;

    public NewerContent(string folder)
    {
        Folder = folder;
        downloads = Path.Join(folder, "download");
        foreach (string part in new[] { "tables", Archive, "download" }) Copy(ContentFolder.Get(part), Path.Join(folder, part));
    }

    public string Folder { get; }

    public void ChangeTable(string name, string before, string after)
    {
        string file = Path.Join(downloads, "gamedata", "data", name),
            manifest = Path.Join(downloads, "gamedata", "META-INF", "manifest.json");
        byte[] table = Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(UIDatamanager.Keys.Unpack(File.ReadAllBytes(file)))
            .Replace(before, after));
        byte[] packed = UIDatamanager.Keys.Pack(table);
        File.WriteAllBytes(file, packed);
        var list = JsonNode.Parse(File.ReadAllText(manifest))!;
        var entry = list["entries"]!.AsArray().First(entry => entry!["filename"]!.GetValue<string>().EndsWith($"/{name}"))!;
        (entry["encryptedMd5"], entry["originalFileSize"], entry["originalMd5"]) = (Digest(packed), table.Length, Digest(table));
        File.WriteAllText(manifest, list.ToJsonString());
    }

    /// <summary>Changes a record of battles, which all come in one archive.</summary>
    public void ChangeRecord(string name, string before, string after)
    {
        string file = Path.Join(downloads, "bundles", $"{Archive}.zip"),
            manifest = Path.Join(downloads, "bundles", "manifest.json");
        using (var archive = ZipFile.Open(file, ZipArchiveMode.Update))
        using (var record = archive.GetEntry(name)!.Open())
        {
            byte[] old = new byte[record.Length];
            record.ReadExactly(old);
            record.SetLength(0);
            record.Write(TextEnvelope.Encode(TextEnvelope.Decode(old).Replace(before, after)));
        }
        byte[] packed = File.ReadAllBytes(file);
        var list = JsonNode.Parse(TextEnvelope.Decode(File.ReadAllBytes(manifest)))!;
        (list["hashes"]![0], list["size"]![0]) = (Digest(packed), packed.Length);
        File.WriteAllBytes(manifest, TextEnvelope.Encode(list.ToJsonString()));
    }

    static void Copy(string from, string to)
    {
        foreach (string file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Join(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    static string Digest(byte[] content) => Convert.ToHexStringLower(MD5.HashData(content));
}
