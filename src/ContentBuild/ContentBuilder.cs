using System.Security.Cryptography;
using System.Text;

namespace Vorsk.ContentBuild;

/// <summary>Runs the steps whose sources changed since they last ran.</summary>
sealed class ContentBuilder(string repository)
{
    readonly string source = Path.Combine(repository, "content");
    readonly string output = Path.Combine(repository, ".build", "content");

    /// <summary>False when a step failed; the others are built all the same.</summary>
    public bool Run(IReadOnlyList<IContentStep> steps)
    {
        bool good = true;
        foreach (var step in steps)
        {
            try
            {
                Run(step);
            }
            catch (ContentException e)
            {
                Console.Error.WriteLine(e.Message);
                good = false;
            }
        }
        if (good) File.WriteAllText(Path.Combine(output, "built"), "");
        return good;
    }

    void Run(IContentStep step)
    {
        string folder = Path.Combine(output, step.Output), stamp = folder + ".stamp", print = Fingerprint(step);
        if (File.Exists(stamp) && File.ReadAllText(stamp) == print) return;
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        Directory.CreateDirectory(folder);
        File.Delete(stamp);
        step.Run(new ContentFolders(source, folder));
        File.WriteAllText(stamp, print);
    }

    /// <summary>Of the sources and of this program, since a changed step makes other content.</summary>
    string Fingerprint(IContentStep step)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(GetType().Module.ModuleVersionId.ToByteArray());
        foreach (string file in step.Sources.SelectMany(Files))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(source, file)));
            hash.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    IEnumerable<string> Files(string name)
    {
        string path = Path.Combine(source, name);
        return !Directory.Exists(path) ? [path]
            : Directory.EnumerateFiles(path, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal);
    }
}
