using System.Globalization;

namespace KelGameLogic;

public sealed partial class GameLogicFacade
{
    /// <summary>Ten seconds: time enough for a client to ask for the world in which it differs.</summary>
    const uint KeptDigests = 10_000 / StepMilliseconds;

    readonly Dictionary<uint, GameStateDigest> digests = [];

    /// <summary>Whether digests of the latest steps are kept. They cost many times the steps themselves.</summary>
    public bool HashLogging { get; set; }

    public GameStateDigest? DigestOf(uint tag) => digests.GetValueOrDefault(tag);

    internal void DigestIfWanted(GameState state)
    {
        if (!HashLogging) return;
        digests[state.Tag] = GameStateDigest.Of(state);
        if (state.Tag > KeptDigests) digests.Remove(state.Tag - KeptDigests);
    }

    /// <summary>The server's answer to a client that differs from it at a step; null when that step isn't kept.</summary>
    public DesyncData? GetDesyncInfo(string stepText)
    {
        LogicLog.Info($"recive desync info request for tag {stepText}");
        if (!uint.TryParse(stepText, CultureInfo.InvariantCulture, out uint tag) || DigestOf(tag) is not { } digest)
        {
            LogicLog.Error($"can not find log for tag {stepText}");
            return null;
        }
        var answer = new DesyncData { Tag = tag, Text = digest.Json };
        answer.MarkSingle();
        return answer;
    }

    /// <summary>The digests of every step that was computed for these commands.</summary>
    Dictionary<uint, string> HashesFrom(IReadOnlyList<PlayerActionData> executed)
    {
        var hashes = new Dictionary<uint, string>();
        for (uint tag = executed.Select(command => command.ExeTag).Append(ServerStep).Min(); tag <= ServerStep; tag++)
        {
            if (DigestOf(tag) is { } digest) hashes.Add(tag, digest.Md5Hex);
            else LogicLog.Error($"can not get log hash for server tag {tag}");
        }
        return hashes;
    }
}
