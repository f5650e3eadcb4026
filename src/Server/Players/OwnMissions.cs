using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>What a player has won, and what is open to him.</summary>
sealed class OwnMissions(Turn turn)
{
    readonly Dictionary<long, (int Eval, int Foes)> results = turn.Database.All(
        $"SELECT mission, eval, kills FROM mission WHERE player = {turn.Player}",
        row => (row.GetInt64(0), (row.GetInt32(1), row.GetInt32(2)))).ToDictionary();

    /// <summary>The best result: 0 for a mission that isn't won, else 1 to 3 stars.</summary>
    public int Eval(long mission) => results.GetValueOrDefault(mission).Eval;

    /// <summary>How many foes fell in the last win that was fought.</summary>
    public int Foes(long mission) => results.GetValueOrDefault(mission).Foes;

    public bool IsOpen(MissionMaster mission) => IsTime(mission) && IsOpened(mission);

    bool IsTime(MissionMaster mission) => (mission.StartsAt ?? 0) <= turn.Now && turn.Now < (mission.EndsAt ?? long.MaxValue);

    bool IsOpened(MissionMaster mission) => mission.OpenedBy is not { } opener || Eval(opener) > 0;

    /// <exception cref="Refusal">The player may not fight there now.</exception>
    public void RequireOpen(MissionMaster mission)
    {
        if (!IsUnlocked(mission.Type)) Turn.Refuse(FEATURE_IS_NOT_UNLOCK);
        if (!IsTime(mission)) Turn.Refuse(MISSION_IS_NOT_OPENED);
        if (!IsOpened(mission)) Turn.Refuse(PREVIOUS_MISSION_IS_NOT_COMPLETE);
        if (mission is { Type: MissionTypes.Story, NodeType: not MissionTypes.MainNode } && Eval(mission.Id) > 0)
            Turn.Refuse(MISSION_ALREADY_COMPLETED);
    }

    /// <summary>Whether the player's level opens missions of a type.</summary>
    public bool IsUnlocked(int type) => turn.Tables.Of<FeatureMaster>().Find(MissionTypes.FeatureOf(type)) is not { } feature
        || turn.Purse.Level.Level >= feature.RequiredLevel;

    /// <returns>The missions that a first win opens.</returns>
    public List<long> Win(MissionMaster mission, int eval, int foes)
    {
        bool first = Eval(mission.Id) == 0;
        turn.Database.Run($"""
            INSERT INTO mission (player, mission, eval, kills) VALUES ({turn.Player}, {mission.Id}, {eval}, {foes})
            ON CONFLICT DO UPDATE SET eval = max(eval, excluded.eval), kills = excluded.kills
            """);
        results[mission.Id] = (Math.Max(Eval(mission.Id), eval), foes);
        return !first
            ? []
            : [.. turn.Tables.Of<MissionMaster>().Where(next => next.OpenedBy == mission.Id).Select(next => next.Id)];
    }
}
