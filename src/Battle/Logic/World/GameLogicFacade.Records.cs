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

    /// <summary>The step's part in the battle's report; none after three minutes.</summary>
    public StatisticData? StatisticsOf(uint tag) => null;
}
