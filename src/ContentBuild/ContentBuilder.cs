using System.Security.Cryptography;
using System.Text;

namespace Vorsk.ContentBuild;

/// <summary>Runs the steps whose sources changed since they last ran.</summary>
sealed class ContentBuilder(string repository)
{
    readonly string source = Path.Combine(repository, "content");
    readonly string output = Path.Combine(repository, ".build", "content");

    /// <summary>Without a network npm takes more than a minute to give up; no second step has to wait for that.</summary>
    readonly Lazy<string> packages = new(() => Packages.Fetch(Path.Combine(repository, "content", "packages")));

    /// <summary>False when a step failed; those that don't read its output are built all the same.</summary>
    public bool Run(IReadOnlyList<IContentStep> steps)
    {
        using var alone = WaitForOthers();
        var missing = new HashSet<string>();
        var told = new HashSet<string>();
        foreach (var step in steps)
        {
            try
            {
                if (step.Reads.Any(missing.Contains)) missing.Add(step.Output);
                else Run(step);
            }
            catch (ContentException e)
            {
                missing.Add(step.Output);
                // Some sources are read by several steps.
                if (told.Add(e.Message)) Console.Error.WriteLine(e.Message);
            }
        }
        if (missing.Count == 0) File.WriteAllText(Path.Combine(output, "built"), "");
        return missing.Count == 0;
    }

    /// <summary>Two builds at once, as of the game and of its tests, would take away each other's files.</summary>
    FileStream WaitForOthers()
    {
        Directory.CreateDirectory(output);
        var giveUp = DateTime.UtcNow.AddMinutes(5);
        while (true)
        {
            try
            {
                return new FileStream(Path.Combine(output, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (DateTime.UtcNow < giveUp)
            {
                Thread.Sleep(50);
            }
        }
    }

    void Run(IContentStep step)
    {
        string folder = Path.Combine(output, step.Output), stamp = folder + ".stamp", print = Fingerprint(step);
        if (File.Exists(stamp) && File.ReadAllText(stamp) == print) return;
        string fresh = folder + ".new";
        if (Directory.Exists(fresh)) Directory.Delete(fresh, recursive: true);
        Directory.CreateDirectory(fresh);
        step.Run(new ContentFolders(source, fresh, packages));
        File.Delete(stamp);
        Replace(folder, fresh);
        File.WriteAllText(stamp, print);
    }

    /// <summary>Files that came out as they were before stay untouched.</summary>
    static void Replace(string folder, string fresh)
    {
        Directory.CreateDirectory(folder);
        foreach (string old in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            if (!File.Exists(Path.Combine(fresh, Path.GetRelativePath(folder, old)))) File.Delete(old);
        foreach (string made in Directory.EnumerateFiles(fresh, "*", SearchOption.AllDirectories))
        {
            string place = Path.Combine(folder, Path.GetRelativePath(fresh, made));
            if (File.Exists(place) && File.ReadAllBytes(place).AsSpan().SequenceEqual(File.ReadAllBytes(made))) continue;
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.Move(made, place, overwrite: true);
        }
        Directory.Delete(fresh, recursive: true);
    }

    /// <summary>Of all that the step reads and of this program, since a changed step makes other content.</summary>
    string Fingerprint(IContentStep step)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(GetType().Module.ModuleVersionId.ToByteArray());
        foreach (string file in step.Sources.Select(name => Path.Combine(source, name))
            .Concat(step.Reads.Select(name => Path.Combine(output, name))).SelectMany(Files))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(source, file)));
            hash.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    static IEnumerable<string> Files(string path) => !Directory.Exists(path) ? [path]
        : Directory.EnumerateFiles(path, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal);
}
