using System.Security.Cryptography;
using System.Text;

namespace KelGameLogic;

/// <summary>A world as JSON text, and the MD5 of that text. Two clients agree on a step exactly when these are equal.</summary>
public sealed record GameStateDigest(string Md5Hex, string Json)
{
    public static GameStateDigest Of(GameState state)
    {
        string json = DumpWriter.ToJson(state);
        return new(Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(json))), json);
    }
}

public sealed partial class GameState : IDumped
{
    void IDumped.Dump(DumpWriter writer)
    {
        writer.Write("lastAssignedObjectID", lastObjectId);
        writer.Write("snapshots", objects.Span.ToArray());
        writer.Write("SnapshotTag", Tag);
    }
}
