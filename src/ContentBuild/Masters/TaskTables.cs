using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.ContentBuild.Masters;

/// <summary>Tasks, challenges and the daily gift.</summary>
static class TaskTables
{
    const int GiftLineup = 700001, FirstWin = 2;

    public static void Add(MasterDraft draft, MasterSources sources, Goods goods, TypeTables types)
    {
        foreach (var row in sources.Read<TaskRow>("tasks"))
        {
            var reward = goods.ReadOne(row.Place, row.Reward);
            draft.Add(row.Place, new TaskMaster
            {
                Id = row.Id,
                Name = $"#{row.Text}",
                PeriodTypeId = types.Find<TaskPeriodTypeMaster>(row.Place, row.Period),
                MetricId = types.Find<MetricMaster>(row.Place, row.Counts),
                MetricGoalNum = row.Goal,
                RewardItemId = reward.Item,
                RewardItemNum = reward.Number,
                RewardPlayerExp = row.Experience,
            });
        }
        AddFirstWins(draft, sources, goods);
        AddChallenges(draft, sources, goods, types);
        foreach (var row in sources.Read<GiftRow>("daily-gift"))
            ItemTables.AddLineup(draft, row.Place, GiftLineup, goods.Read(row.Place, row.Reward));
        draft.Add(sources.Start("daily-gift"), new LoginBonusMaster
        {
            Id = 1,
            Name = "#MBOX_HEADER_DAILYLOGINBONUS",
            BonusId = 1,
            Priority = 1,
            LineupId = GiftLineup,
            Period = 7,
            DailyReset = 1,
        });
    }

    /// <summary>The ends of chapters.</summary>
    static void AddFirstWins(MasterDraft draft, MasterSources sources, Goods goods)
    {
        foreach (var (index, row) in sources.Read<FirstWinRow>("first-wins").Index())
        {
            var mission = draft.Of<MissionMaster>().Find(mission => mission.Id == row.Mission)
                ?? throw row.Place.Fault($"there is no mission {row.Mission}");
            var challenge = Challenge(draft, row.Place, 101 + index, row: 0, goods.ReadOne(row.Place, row.Reward));
            (challenge.MetricId, challenge.MetricParam0, challenge.MetricGoalNum) = (FirstWin, row.Mission, 1);
            draft.Texts.Add(new(row.Place, challenge.Description, $"#challenge_win_{mission.Difficulty}", mission.Name));
        }
    }

    /// <summary>Rows in which each challenge opens the next.</summary>
    static void AddChallenges(MasterDraft draft, MasterSources sources, Goods goods, TypeTables types)
    {
        foreach (var row in sources.Read<ChallengeRow>("challenges"))
        {
            if (row.Goals.Length != row.Numbers.Length) throw row.Place.Fault("each goal needs a number of what is given");
            long? before = null;
            foreach (var (index, (goal, number)) in row.Goals.Zip(row.Numbers).Index())
            {
                var challenge = Challenge(draft, row.Place, 1001 + row.Row * 10 + index, row.Row,
                    goods.ReadOne(row.Place, $"{row.Reward} {number}"));
                (challenge.MetricId, challenge.MetricGoalNum) = (types.Find<MetricMaster>(row.Place, row.Counts), goal);
                (challenge.NeedClearChallenge1Id, before) = (before, challenge.Id);
                draft.Texts.Add(new(row.Place, challenge.Description,
                    goal == 1 ? $"#challenge_first_{row.Row}" : $"#challenge_goal_{row.Row}", goal));
            }
        }
    }

    static ChallengeMaster Challenge(MasterDraft draft, Place place, long id, int row, Good reward)
    {
        var challenge = new ChallengeMaster
        {
            Id = id,
            Name = $"#challenge_row_{row}",
            Description = $"#challenge_text_{id}",
            DisplayOrder = draft.Of<ChallengeMaster>().Count + 1,
            RewardItemId = reward.Item,
            RewardItemNum = reward.Number,
        };
        draft.Add(place, challenge);
        return challenge;
    }
}
