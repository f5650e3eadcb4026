using System.Diagnostics;
using System.Security.Cryptography;

namespace Vorsk.ContentBuild;

/// <summary>Fetches the npm packages of the lock file once for all checkouts on this machine.</summary>
static class Packages
{
    /// <summary>The folder that holds node_modules.</summary>
    public static string Fetch(string definition)
    {
        string lockFile = Path.Combine(definition, "package-lock.json");
        string version = Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(lockFile)))[..16];
        string cache = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache", "vorsk");
        string folder = Path.Combine(cache, "packages-" + version);
        if (Directory.Exists(folder)) return folder;

        foreach (string cutOff in Unfinished(cache)) Directory.Delete(cutOff, recursive: true);
        Console.WriteLine("Fetching fonts and icons (npm, once)...");
        string unfinished = $"{folder}.{Environment.ProcessId}";
        Directory.CreateDirectory(unfinished);
        foreach (string file in Directory.EnumerateFiles(definition))
            File.Copy(file, Path.Combine(unfinished, Path.GetFileName(file)));
        Install(unfinished, lockFile);
        Finish(unfinished, folder);
        return folder;
    }

    /// <summary>Windows lets nobody move a folder while a virus scanner reads in it, which passes.</summary>
    static void Finish(string unfinished, string folder)
    {
        for (var end = DateTime.UtcNow.AddMinutes(1); !Directory.Exists(folder); Thread.Sleep(100))
        {
            try
            {
                Directory.Move(unfinished, folder);
                return;
            }
            catch (IOException) when (DateTime.UtcNow < end)
            {
            }
        }
        // Another build was quicker.
        Directory.Delete(unfinished, recursive: true);
    }

    /// <summary>What fetches left that were cut off. The name ends with the process that fetched it.</summary>
    internal static IEnumerable<string> Unfinished(string cache) => !Directory.Exists(cache) ? []
        : Directory.GetDirectories(cache, "packages-*.*").Where(static folder =>
            int.TryParse(Path.GetExtension(folder).TrimStart('.'), out int process) && !Runs(process));

    static bool Runs(int id)
    {
        try
        {
            using var process = Process.GetProcessById(id);
            return true;
        }
        catch (ArgumentException)
        {
            return false;
        }
    }

    /// <summary>On Windows npm is one, and looks for its parts in the working folder unless it is started by its full path.</summary>
    static string? BatchFile() => !OperatingSystem.IsWindows() ? null : Environment.GetEnvironmentVariable("PATH")?
        .Split(Path.PathSeparator).Select(static folder => Path.Combine(folder, "npm.cmd")).FirstOrDefault(File.Exists);

    static void Install(string folder, string lockFile)
    {
        try
        {
            using var process = Process.Start(new ProcessStartInfo(BatchFile() ?? "npm", ["ci"])
            {
                WorkingDirectory = folder,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
            var errors = process.StandardError.ReadToEndAsync();
            process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            if (process.ExitCode != 0)
                throw new ContentException(lockFile, 1, $"npm could not fetch the fonts and icons: {errors.Result.Trim()}");
        }
        catch (System.ComponentModel.Win32Exception)
        {
            throw new ContentException(lockFile, 1,
                "fonts and icons come from npm packages, and npm is missing: install Node.js");
        }
        finally
        {
            if (!Directory.Exists(Path.Combine(folder, "node_modules"))) Directory.Delete(folder, recursive: true);
        }
    }
}
