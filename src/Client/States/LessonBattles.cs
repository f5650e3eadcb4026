using KelGameLogic;

namespace AppStates;

/// <summary>The two battles of the lessons. Nobody chooses them, and no server hears of them.</summary>
static class LessonBattles
{
    static BattleRoomInfoDataManager Room => BattleRoomInfoDataManager.Instance;
    static TutorialFlow? Lessons =>
        TutorialManager.Instance is { IsTutorialFlowRunning: true, Config: var lessons } ? lessons : null;

    public static bool IsFirst => Lessons is { } lessons && Room.Data.MissionID == lessons.StartingMissionID;

    /// <summary>The present battle, or the one just over, is one of them.</summary>
    public static bool IsOne => IsFirst || Lessons is { } lessons && Room.Data.MissionID == lessons.BossMissionID;

    public static bool IsBoss => IsOne && !IsFirst;

    /// <summary>Has the player fight with heroes that he needn't own.</summary>
    public static void Prepare(uint mission, IReadOnlyList<HeroData> heroes, bool isAutoPlay)
    {
        var account = App.UserData.AccountLogin;
        foreach (var hero in heroes)
        {
            var record = ClientMstDataManager.Instance.GetData<HeroMstData>(hero.HeroID)!;
            hero.SkillList = [.. record.ActiveSkillIds.Select(static skill => new ActionInfoData(skill, 1))];
        }
        Room.Clear();
        Room.SetBattleRoomInfoData(new()
        {
            MissionID = mission,
            RoomID = $"Tutorial{account.UserID}",
            IsAutoPlay = isAutoPlay,
            PlayerInfoDataList =
                [new() { PlayerID = 1, UserName = account.DisplayName, FriendID = $"{account.UserID}", HeroList = [.. heroes] }],
        });
        TutorialClientManager.ThrowTutorialEvents = true;
    }

    /// <summary>One that was broken off, or couldn't begin, counts as lost.</summary>
    public static void GiveUp(object caller) =>
        App.EventSystem.Broadcast(ConstEvents.Battle_Finish, caller, Room.Data.MissionID, false, 0u, 0u);

    /// <summary>Whoever was in the yard meets the boss, and whoever has met him goes home.</summary>
    public static void GoOn(State state)
    {
        if (IsFirst) state.Next<ProceedToTutorialBossAppState>();
        else state.Next<DlcDownloadAppState>();
    }
}
