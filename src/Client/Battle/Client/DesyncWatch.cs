using System.Globalization;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Notices when this client fights another battle than the server, and writes down both for developers.</summary>
sealed class DesyncWatch
{
    /// <summary>Steps after which no late order changes a world any more.</summary>
    const uint Settled = 30;

    readonly List<DesyncData> parts = [];
    bool hasFound;

    /// <returns>The first step at which the worlds differ; null where none was found now.</returns>
    public uint? FindDifference(GameLogicFacade battle, IReadOnlyDictionary<uint, string> serverHashes)
    {
        if (hasFound || battle.CurrentStep <= Settled) return null;
        uint tag = battle.CurrentStep - Settled;
        if (!serverHashes.TryGetValue(tag, out string? hash) || battle.DigestOf(tag) is not { } own
            || own.Md5Hex == hash) return null;
        hasFound = true;
        Log.Warning($"step {tag} differs from the server's");
        return tag;
    }

    /// <summary>Takes a part of the server's world.</summary>
    /// <returns>Whether it was the last one; then the report is written.</returns>
    public bool Complete(DesyncData part, GameLogicFacade battle)
    {
        parts.Add(part);
        if (parts.Count < part.Count) return false;
        string name = $"desync {DateTime.UtcNow.ToString("yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture)}.txt";
        string path = Path.Combine(DataFolder.Get("logs"), name);
        SafeFile.Write(path, $"""
            {battle.Room.ToJson()}

            client log:
            {battle.DigestOf(part.Tag)?.Json}

            server log:
            {string.Concat(parts.Select(static one => one.Text))}
            """);
        Tell($"desync room {battle.Room.RoomID}", path);
        return true;
    }

    /// <summary>Both worlds are too long for a letter, so it only names the file.</summary>
    static void Tell(string subject, string path)
    {
        Log.Warning($"{subject}: {path}");
        if (App.Config.DesyncReportAddress is not { Length: > 0 } developers) return;
        var letter = new EmailHandler(developers);
        letter.SetSubject(subject);
        letter.SetBody(path);
        letter.Send();
    }
}
