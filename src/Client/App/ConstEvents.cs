namespace Core;

/// <summary>
/// The events by which screens, application states, tutorial steps and battles hear of each other. Handlers check parameters by
/// their exact types, so the numbers and names here must stay as they are.
/// </summary>
public enum ConstEvents
{
    Debug_DebugOptionClick,
    Engine_SceneLoaded, Engine_SceneUnloaded,
    Core_SceneLoaded, Core_SceneUnloaded, Core_AnimationStart, Core_AnimationFinish, Core_NeedSpriteUpdate,
    Core_BackPressedOnRoot,
    BattleInputManager_Movement, BattleInputManager_Dodge, BattleInputManager_Attack, BattleInputManager_Skills,
    BattleInputManager_CharacterSwitches, BattleInputManager_SkillReady, BattleInputManager_AutoPlay,
    Logo_OnSplashFinish,
    Title_StartButtonClicked, Title_SocialLoginButtonClicked, Title_PlayNowButtonClicked,
    NameEntry_TermsOfUseClick, NameEntry_EnterClick, NameEntry_Finish,
    Home_TopBarButtonPressed, Home_Entered, Home_CarouselPressed, Home_EnterPureDialoguePressed,
    Home_EnterMissionPressed, Home_BattlePressed, Home_NeedLazyDLC, Home_BottomButtonPressed,
    Home_WorldSelectDisplayed, Home_StoryPrepDisplayed, Home_ProgressionReport,
    TeamManagement_HeroIconPressed, TeamManagement_HeroIconUse, TeamManagement_HeroIconInfo,
    TeamManagement_HeroSetOnTeam, TeamManagement_HeroUnsetFromTeam, TeamManagement_HeroAcquire,
    TeamManagement_HeroAcquireAnimationFinish,
    TeamManagementHeroInfo_RadioPanelPressed,
    GearUpgrade_AlreadyUpgraded, GearUpgrade_Upgrade, GearUpgrade_UpgradeConfirm, GearUpgrade_AnimationFinish,
    Gacha_AlreadyPurchased, Gacha_ShopItemSelect, Gacha_ShopItemOpen, Gacha_ShopItemPurchaseConfirm,
    Gacha_AppliedPurchaseToServer, Gacha_AnimationFinish,
    DlcDownload_DownloadClicked, DlcDownload_Finish,
    Dialogue_Start, Dialogue_Finish,
    Battle_Start, Battle_LevelStart, Battle_TimeOutVictory, Battle_TimeOutDefeat, Battle_TimeOutTie,
    Battle_LevelFinish, Battle_Finish, Battle_RetrySuggested, Battle_Room_Error, Battle_Aborted,
    BattleCleanup_OnGameEnd, BattleCleanup_OnMultiplayerGameEnd, BattleCleanup_EndAnimation,
    PostBattle_ResultsStart, PostBattle_ResultsFinish,
    Tutorial_SaveOperation_Start, Tutorial_SaveOperation_Finish, Tutorial_ReportOperation_Start,
    Tutorial_ReportOperation_Finish, Tutorial_TestEvent, Tutorial_Waypoint1Reached, Tutorial_Waypoint2Reached,
    Tutorial_Waypoint3Reached, Tutorial_StartAttack, Tutorial_StopAttack, Tutorial_StartSkill, Tutorial_StopSkill,
    Tutorial_StartUltiSkill, Tutorial_StopUltiSkill, Tutorial_StartSwap, Tutorial_StopMovement, Tutorial_StartDodge,
    Tutorial_StopDodge,
}
