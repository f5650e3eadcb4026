using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>How far a player is from one level to the next.</summary>
public static class PlayerLevels
{
    /// <param name="exp">Summed over all levels.</param>
    /// <returns>From 0 to 1; all of it at the last level.</returns>
    public static float Share(MasterTables tables, long level, long exp)
    {
        PlayerLevelMaster? reached = null, next = null;
        foreach (var row in tables.Of<PlayerLevelMaster>())
        {
            if (row.Level == level) reached = row;
            if (row.Level == level + 1) next = row;
        }
        if (next is null) return 1;
        long from = reached?.NeedExp ?? 0;
        return next.NeedExp > from ? Math.Clamp((exp - from) / (float)(next.NeedExp - from), 0, 1) : 1;
    }
}
