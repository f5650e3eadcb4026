using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;

namespace Vorsk.Server;

/// <summary>
/// The files that clients fetch. All are read at the start: no path of a client ever names one on the disk, and a build may change
/// them while the server runs.
/// </summary>
sealed class ContentFiles
{
    const string Platform = "Android";

    readonly Dictionary<string, byte[]> files = [];

    /// <param name="folder">Where the content build has packed them.</param>
    public ContentFiles(string folder)
    {
        string bundles = Path.Combine(folder, "bundles"), data = Path.Combine(folder, "gamedata");
        BundleVersion = Version(Path.Combine(bundles, "manifest.json"));
        AssetVersion = Version(Path.Combine(data, "META-INF", "manifest.json"));
        Add(bundles, $"/content/assetBundles/{BundleVersion}/{Platform}/bundles");
        Add(data, $"/content/gamedata/{AssetVersion}");
    }

    /// <summary>Changes exactly when the archives change.</summary>
    public string BundleVersion { get; }

    /// <summary>Changes exactly when tables or texts change.</summary>
    public string AssetVersion { get; }

    /// <summary>The manifests hold hashes of all other files.</summary>
    static string Version(string manifest) => Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(manifest)))[..8];

    void Add(string folder, string address)
    {
        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            files[$"{address}/{Path.GetRelativePath(folder, file).Replace('\\', '/')}"] = File.ReadAllBytes(file);
    }

    /// <summary>All builds of the game get the same archives.</summary>
    public Task Answer(HttpContext context)
    {
        string path = context.Request.Path.Value!;
        if (files.TryGetValue(path, out byte[]? file))
        {
            context.Response.ContentLength = file.Length;
            return context.Response.Body.WriteAsync(file, context.RequestAborted).AsTask();
        }
        var version = new JsonObject { ["latestAssetBundleBuildNumber"] = BundleVersion };
        if (path.StartsWith($"/content/assetBundles/versions/{Platform}/", StringComparison.Ordinal))
            return context.Response.WriteAsync(version.ToJsonString());
        context.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }

    /// <summary>Tells a build of the game which environment it belongs to: to this server, whatever build it is.</summary>
    public static Task AnswerBuildConfig(HttpContext context, string environment) => context.Response.WriteAsync(new JsonObject
    {
        ["id"] = environment,
        ["environmentId"] = environment,
        ["metaServerUrl"] = $"{context.Request.Scheme}://{context.Request.Host}/",
        ["createdAt"] = 0,
        ["updatedAt"] = 0,
        ["publishedAt"] = 0,
    }.ToJsonString());
}
