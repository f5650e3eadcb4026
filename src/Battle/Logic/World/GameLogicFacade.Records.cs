namespace KelGameLogic;

public sealed partial class GameLogicFacade
{
    readonly Dictionary<uint, GameStateDigest> digests = [];

    /// <summary>Whether a digest of every step is kept. It costs many times the step itself.</summary>
    public bool HashLogging { get; set; }

    public GameStateDigest? DigestOf(uint tag) => digests.GetValueOrDefault(tag);

    internal void DigestIfWanted(GameState state)
    {
        if (HashLogging) digests[state.Tag] = GameStateDigest.Of(state);
    }

    /// <summary>When the battle was started, as the owner of the battle tells it; only the report uses it.</summary>
    public string StartTime { get; set; } = "";

    /// <summary>How the report tells the end. Set by the mission.</summary>
    public BattleOutcome Outcome { get; internal set; }

    /// <summary>What the steps contribute to the report.</summary>
    public StatisticData Statistics { get; } = new();
}
