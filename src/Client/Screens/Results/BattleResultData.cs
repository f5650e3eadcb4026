using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.battle;
using net.tamrel.vorsk.schema.mission;

namespace Vorsk.Client;

/// <summary>What the server gave for a battle.</summary>
/// <param name="OpenedMissionList">Missions that can be played from now on.</param>
public sealed record BattleResultData(
    int Eval, long PlayerExp, float PlayerExpMultiple, long HeroExp, float HeroExpMultiple, long Gold, float GoldMultiple,
    IReadOnlyList<LootT> LootList, IReadOnlyList<long> OpenedMissionList)
{
    public BattleResultData(ResponseEndMissionT answer) : this(
        answer.Eval, answer.PlayerExp, answer.PlayerExpMultiple, answer.HeroExp, answer.HeroExpMultiple,
        answer.Gold, answer.GoldMultiple, answer.LootList ?? [], answer.OpenedMisssionList ?? [])
    { }

    public BattleResultData(ResponseViewMatchResultT answer) : this(
        answer.Eval, answer.PlayerExp, answer.PlayerExpMultiple, answer.HeroExp, answer.HeroExpMultiple,
        answer.Gold, answer.GoldMultiple, answer.LootList ?? [], answer.OpenedMisssionList ?? [])
    { }
}
