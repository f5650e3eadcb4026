using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography;

namespace Vorsk.Client;

/// <summary>How long the checksum of a file takes that players download.</summary>
public sealed class ChecksumTest : Diagnostic
{
    /// <summary>Seen from the folder of the project.</summary>
    public string File { get; set; } = Path.Combine("DLC", "bundles", "worldarchieve.zip");

    /// <exception cref="IOException">The file can't be read.</exception>
    public void Compute()
    {
        string path = Path.Combine(GameUtilities.EditorProjectFolderPath, File);
        Log.Info($"file {path}");
        var watch = Stopwatch.StartNew();
        using (var file = System.IO.File.OpenRead(path)) Log.Info($"hash is {Convert.ToHexStringLower(MD5.HashData(file))}");
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"time use {watch.Elapsed.TotalSeconds} seconds."));
    }
}
