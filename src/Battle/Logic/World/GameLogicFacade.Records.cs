namespace KelGameLogic;

public sealed partial class GameLogicFacade
{
    const uint LastReportedStep = 3600;

    readonly Dictionary<uint, GameStateDigest> digests = [];
    readonly SortedList<uint, StatisticData> statistics = [];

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

    /// <summary>What the steps contribute to the report, in their order.</summary>
    public IEnumerable<StatisticData> Statistics => statistics.Values;

    /// <summary>The step's part in the battle's report; none after three minutes.</summary>
    public StatisticData? StatisticsOf(uint tag)
    {
        if (tag is 0 or > LastReportedStep) return null;
        if (!statistics.TryGetValue(tag, out var step)) statistics.Add(tag, step = new StatisticData(Room.MissionID, tag));
        return step;
    }

    internal void ClearStatistics(uint tag) => statistics.GetValueOrDefault(tag)?.Clear();
}
