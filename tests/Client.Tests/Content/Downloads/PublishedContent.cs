using System.IO.Compression;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using KelGameLogic;
using Tamrel.Network;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

/// <summary>
/// Plays the addresses from which the game fetches its content. Everything lies in memory, and each answer can be spoiled.
/// </summary>
sealed class PublishedContent : HttpMessageHandler
{
    readonly Dictionary<string, byte[]> files = [];
    readonly Dictionary<string, bool> archives = [];
    readonly Dictionary<string, object> entries = [];

    /// <summary>Publishes the tables that the game itself has, a text, and no archives.</summary>
    public PublishedContent()
    {
        var network = NetworkManager.Instance;
        var link = new ServerLink(new("http://127.0.0.1/"), EnvelopeKeys.Generate(), this);
        network.FindServer = () => Task.FromResult(link);
        network.Connect(link);
        network.AssetVersion = "a1";
        foreach (string table in Directory.EnumerateFiles(ContentFolder.Get(MasterTables.Folder)))
            PublishData($"data/{Path.GetFileName(table)}", File.ReadAllBytes(table));
        PublishData("localization/localization.en-US.json", """{"#YES": "Aye"}"""u8.ToArray());
        files[$"assetBundles/versions/Android/{BuildInfo.Current.BuildNumber}.json"] =
            """{"latestAssetBundleBuildNumber": "b1"}"""u8.ToArray();
        PublishSummary();
    }

    /// <summary>The names of the files that were asked for.</summary>
    public List<string> Fetched { get; } = [];

    /// <summary>
    /// Gets the path of a file and its content, and returns what is sent in its place; null for an answer that never ends.
    /// </summary>
    public Func<string, byte[], byte[]?> Spoil { get; set; } = static (_, content) => content;

    public void PublishData(string path, byte[] content)
    {
        byte[] packed = UIDatamanager.Keys.Pack(content);
        files[$"gamedata/a1/{path}"] = packed;
        entries[path] = new
        {
            filename = path,
            encryptedMd5 = Digest(packed),
            originalFileSize = content.Length,
            originalMd5 = Digest(content),
        };
        files["gamedata/a1/META-INF/manifest.json"] = Encoding.UTF8.GetBytes(JsonText.ToJson(new { entries = entries.Values }));
    }

    /// <param name="isInitial">Every machine gets it.</param>
    public void PublishArchive(string name, string content, bool isInitial = true)
    {
        var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        using (var entry = new StreamWriter(archive.CreateEntry($"inner/{name}.txt").Open())) entry.Write(content);
        files[PathOf(name + ".zip")] = bytes.ToArray();
        archives[name] = isInitial;
        PublishSummary();
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        const string Content = "/content/";
        // What home asks for isn't there.
        if (!request.RequestUri!.AbsolutePath.StartsWith(Content)) return new(HttpStatusCode.NotFound);
        string path = request.RequestUri.AbsolutePath[Content.Length..];
        lock (Fetched) Fetched.Add(path[(path.LastIndexOf('/') + 1)..]);
        if (!files.TryGetValue(path, out byte[]? content)) return new(HttpStatusCode.NotFound);
        if (Spoil(path, content) is { } sent) return new() { Content = new ByteArrayContent(sent) };
        await Task.Delay(Timeout.Infinite, cancellationToken);
        throw new InvalidOperationException();
    }

    void PublishSummary()
    {
        byte[][] contents = [.. archives.Keys.Select(name => files[PathOf(name + ".zip")])];
        files[PathOf("manifest.json")] = TextEnvelope.Encode(JsonText.ToJson(new
        {
            files = archives.Keys,
            hashes = contents.Select(Digest),
            size = contents.Select(content => content.Length),
            initialdlc = archives.Values,
        }));
    }

    static string PathOf(string file) => $"assetBundles/b1/Android/bundles/{file}";

    static string Digest(byte[] content) => Convert.ToHexStringLower(MD5.HashData(content));
}
