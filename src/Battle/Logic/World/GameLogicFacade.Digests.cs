using System.Globalization;

namespace KelGameLogic;

public sealed partial class GameLogicFacade
{
    /// <summary>Ten seconds: time enough for a client to ask for the world in which it differs.</summary>
    const uint KeptDigests = 10_000 / StepMilliseconds;

    /// <summary>Of so many steps a server always digests one. A digest costs many times its step.</summary>
    const uint Sample = 100;

    /// <summary>Null for a step that a client has yet to compute.</summary>
    readonly Dictionary<uint, GameStateDigest?> digests = [];

    /// <summary>Whether each step is digested.</summary>
    public bool HashLogging { get; set; }

    /// <summary>
    /// A client digests the steps of which it has its server's digests. It can't do so later: who looks at a world leaves traces.
    /// </summary>
    bool IsDigested(uint tag) => HashLogging || (IsServer ? tag % Sample == 0 : digests.ContainsKey(tag));

    public GameStateDigest? DigestOf(uint tag) => digests.GetValueOrDefault(tag);

    internal void DigestIfWanted(GameState state)
    {
        if (!IsDigested(state.Tag)) return;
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

    /// <summary>The digests of the steps that were computed for these commands; null if none of them has one.</summary>
    Dictionary<uint, string>? HashesFrom(IReadOnlyList<PlayerActionData> executed)
    {
        Dictionary<uint, string>? hashes = null;
        for (uint tag = executed.Select(command => command.ExeTag).Append(ServerStep).Min(); tag <= ServerStep; tag++)
        {
            if (!IsDigested(tag)) continue;
            if (DigestOf(tag) is { } digest) (hashes ??= []).Add(tag, digest.Md5Hex);
            else LogicLog.Error($"can not get log hash for server tag {tag}");
        }
        return hashes;
    }
}
