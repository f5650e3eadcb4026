using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Finds the mission that comes after one that was won.</summary>
public static class NextMission
{
    const int Hardest = 3;

    public static MissionMaster After(MissionMaster won, MasterTables tables, Missions missions) =>
        (won.Type == MissionTypes.Story
            ? AfterStory(won, tables, missions.Story(won.Difficulty)) : AfterDaily(won, tables)) ?? won;

    static MissionMaster? AfterDaily(MissionMaster won, MasterTables tables) => won.Difficulty == Hardest ? null
        : tables.Of<MissionMaster>().LastOrDefault(row => row.GroupId == won.GroupId && row.Difficulty == won.Difficulty + 1);

    /// <summary>The one that it opens. A mission that was won before leads to the next one that is worth playing.</summary>
    static MissionMaster? AfterStory(MissionMaster won, MasterTables tables, ResponseGetStoryMissionsT? known)
    {
        var opened = tables.Of<MissionMaster>().LastOrDefault(row => row.OpenedBy == won.Id && row.Difficulty == won.Difficulty);
        if (opened is null) Log.Info("Mission ID could not be found!");
        if (opened is null || known is null) return opened;
        var (earlierStars, worthPlaying) = Search(won, tables, known);
        return earlierStars != 0 && worthPlaying is not null ? worthPlaying : opened;
    }

    /// <summary>Each chapter has its say, and the last one that names a mission is heard.</summary>
    static (int EarlierStars, MissionMaster? Candidate) Search(MissionMaster won, MasterTables tables,
        ResponseGetStoryMissionsT known)
    {
        int earlierStars = 0;
        bool isPast = false, isMainPicked = false;
        MissionMaster? candidate = null;
        foreach (var chapter in (known.ChapterList ?? []).OfType<StoryMissionChapterT>())
            foreach (var mission in (chapter.MissionList ?? []).OfType<StoryMissionT>())
            {
                if (mission.Id == won.Id)
                {
                    earlierStars = mission.Eval;
                    if (won.NodeType == MissionTypes.MainNode)
                    {
                        isPast = true;
                        continue;
                    }
                }
                var row = tables.GetMissionMaster(mission.Id);
                if (isPast && row?.NodeType == MissionTypes.MainNode) (candidate, isMainPicked) = (row, true);
                else if (mission.Eval == 0 && !isMainPicked) candidate = row;
                else continue;
                break;
            }
        return (earlierStars, candidate);
    }
}
