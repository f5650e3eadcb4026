/*
 * Gathers what other steps have built into two trees, each with a manifest: "bundles" with one
 * archive of the battle records, and "gamedata" with the tables and texts, each packed by the keys
 * from the source folder. PackData writes one such file and adds its entry to the shared list, so
 * the manifest of "gamedata" can only be written after the last call.
 */
using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Tamrel.Network;
using Tamrel.Vorsk.GameData.Model;
using Vorsk.ContentBuild.Downloads;

namespace Vorsk.ContentBuild.Steps;

/// <summary>Packs what clients fetch from a server: the records of battles, the tables and the texts.</summary>
sealed class DownloadStep : IContentStep
{
    /// <summary>
    /// Battles is both the folder that is read and the name of the archive, also within its
    /// manifest.
    /// </summary>
    const string Battles = "gdmstdata", Texts = "texts";

    public string Output => "download";
    public IReadOnlyList<string> Sources => [DataFileKeys.FileName];
    public IReadOnlyList<string> Reads => [Battles, Texts, MasterTables.Folder];

    public void Run(ContentFolders folders)
    {
        PackBundles(Path.Combine(folders.Built, Battles), Path.Combine(folders.Output, "bundles"));
        var keys = DataFileKeys.Read(Path.Combine(folders.Source, DataFileKeys.FileName));
        var entries = new JsonArray();
        foreach (var table in ClientTables.All)
            PackData("data", $"{table.Name}.json", Path.Combine(folders.Built, MasterTables.Folder, $"{table.Name}.json"));
        // The ending is put after the whole file name, including any ending that it has already.
        foreach (string texts in Files(Path.Combine(folders.Built, Texts)))
            PackData("localization", $"{Path.GetFileName(texts)}.json", texts);
        string manifest = Path.Combine(folders.Output, "gamedata", "META-INF", "manifest.json");
        Directory.CreateDirectory(Path.GetDirectoryName(manifest)!);
        File.WriteAllText(manifest, new JsonObject { ["entries"] = entries }.ToJsonString());

        void PackData(string folder, string name, string source)
        {
            // Both forms are kept because the entry describes both: the size and one hash are of
            // the plain bytes, the other hash is of the packed ones that are written.
            byte[] plain = File.ReadAllBytes(source), packed = keys.Pack(plain);
            string target = Directory.CreateDirectory(Path.Combine(folders.Output, "gamedata", folder)).FullName;
            File.WriteAllBytes(Path.Combine(target, name), packed);
            entries.Add(new JsonObject
            {
                ["filename"] = $"{folder}/{name}",
                ["encryptedMd5"] = Hash(packed),
                ["originalFileSize"] = plain.Length,
                ["originalMd5"] = Hash(plain),
            });
        }
    }

    /// <summary>There is one archive, and everyone needs it.</summary>
    static void PackBundles(string battles, string output)
    {
        Directory.CreateDirectory(output);
        AssetBundleCompressTool.ZipFiles(Files(battles), Battles, output);
        // The archive is read back since its hash and size must be those of the finished file.
        byte[] archive = File.ReadAllBytes(Path.Combine(output, Battles + AssetBundleCompressTool.COMPRESSION_EXTENSION));
        var bundle = new JsonObject { ["bundle_name"] = Battles, ["depend_bundle_names"] = null, ["folder_name"] = null };
        // The lists run side by side: the same index in each one speaks of the same archive, so
        // another archive would need an entry in all of them.
        var summary = new JsonObject
        {
            ["data"] = new JsonArray(bundle),
            ["files"] = new JsonArray(Battles),
            ["hashes"] = new JsonArray(Hash(archive)),
            ["size"] = new JsonArray(archive.Length),
            ["initialdlc"] = new JsonArray(true),
            ["markdownload"] = new JsonArray(false),
        };
        // This manifest goes through TextEnvelope, while the one of "gamedata" is written as plain
        // JSON.
        File.WriteAllBytes(Path.Combine(output, "manifest.json"), TextEnvelope.Encode(summary.ToJsonString()));
    }

    /// <summary>
    /// The ordinal order keeps archive and manifest independent of the file system's order and the
    /// machine's language. Subfolders are not searched.
    /// </summary>
    static IOrderedEnumerable<string> Files(string folder) => Directory.EnumerateFiles(folder).Order(StringComparer.Ordinal);

    static string Hash(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));
}
