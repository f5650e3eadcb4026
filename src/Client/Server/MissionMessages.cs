using net.tamrel.vorsk.schema.battle;
using net.tamrel.vorsk.schema.mission;
using net.tamrel.vorsk.schema.party;
using net.tamrel.vorsk.schema.shop;

namespace endpoint;

public sealed class GetStoryMissions(int difficulty)
    : Message<RequestGetStoryMissionsT, ResponseGetStoryMissionsT>("get-story-missions", new() { Difficulty = difficulty });

public sealed class GetDailyMissions() : Message<RequestGetDailyMissionT, ResponseGetDailyMissionT>("get-daily-mission", new());

public sealed class GetShowdownMissionMessage()
    : Message<RequestGetShowdownMissionT, ResponseGetShowdownMissionT>("get-showdown-mission", new());

public sealed class StartMission(long missionId, int teamIndex)
    : Message<RequestStartMissionT, ResponseStartMissionT>("start-mission",
        new() { MissionId = missionId, TeamIndex = teamIndex });

/// <param name="eval">Stars from 0 to 3.</param>
/// <param name="heroIds">Those who fought.</param>
public sealed class UpdateMissionResult(long missionId, int eval, int kill, IEnumerable<long> heroIds)
    : Message<RequestUpdateMissionResultT, ResponseEndMissionT>(
        "end-mission", new() { MissionId = missionId, Eval = eval, Kill = kill, HeroId = [.. heroIds] });

public sealed class BlitzMission(long missionId, int number)
    : Message<RequestBlitzMissionT, ResponseBlitzMissionT>("blitz-mission", new() { MissionId = missionId, Number = number });

public sealed class BattleContinueMessage(long missionId)
    : Message<RequestBattleContinueT, byte[]>("/battle-continue", new() { MissionId = missionId });

/// <remarks>Spare: for code.</remarks>
public sealed class GetMatchDataMessage(string matchId)
    : Message<RequestGetMatchDataT, ResponseGetMatchDataT>("/get-match-data", new() { MatchId = matchId });

public sealed class ViewMatchResultMessage(string matchId)
    : Message<RequestViewMatchResultT, ResponseViewMatchResultT>("view-match-result", new() { MatchId = matchId });

public sealed class CreatePartyMessage(long missionId, long heroId)
    : Message<RequestCreatePartyT, ResponseCreatePartyT>("create-party", new() { MissionId = missionId, HeroId = heroId });
