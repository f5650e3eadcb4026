using System.Collections;
using static Core.TutorialComponents;
using static Core.UI.MessageBox.Buttons;
using static Vorsk.Client.LocalizationManager;

namespace AppStates;

/// <summary>Leads a new player into his lessons, to where he was last.</summary>
public sealed class ProceedToTutorialAppState : State
{
    TitleMenuPage? page;

    static TutorialSaveData Record => App.UserData.Tutorial;

    public override void OnEnter(Type? previous, object? entry)
    {
        page = App.UI.GetCurrentPage(CoreUI.Layers.Menu) as TitleMenuPage;
        page?.EnableInfoSet(true, Text("#INFO_PREPARINGTUTORIAL"));
        string fault = App.Tutor.Init(App.Config.TutorialConfig, Record);
        if (fault.Length > 0) Log.Error($"There are no lessons: {fault}");
        if (App.UserData.UseSkipTutorialDialog) OfferSkip();
        else Run(Begin());
    }

    /// <summary>On the way home the title stays until home stands.</summary>
    public override void OnExit(Type next)
    {
        page.IfAlive()?.EnableInfoSet(false);
        if (next != typeof(DlcDownloadAppState)) App.UI.HidePage(page);
    }

    /// <summary>Only developers are asked.</summary>
    void OfferSkip() => MessageBox.ShowMessageBox(Continue | MessageBox.Buttons.Skip,
        Text("#MBOX_HEADER_TUTORIAL"), Text("#MBOX_MSG_TUTORIALBEGINNERS"), pressed =>
        {
            if (pressed == Continue) Run(Begin());
            else Skip();
        }, CoreUI.Layers.Overlay);

    void Skip()
    {
        App.Tutor.UserSkipTutorial = true;
        Record.SetFinished();
        App.Analytics.TrackEvent("skipped", "Tutorial", new Dictionary<string, object?>());
        Next<DlcDownloadAppState>();
    }

    IEnumerator Begin()
    {
        App.Tutor.Run();
        string checkpoint = App.Tutor.Runner?.Checkpoint ?? "";
        Log.Info($"The lessons go on at {checkpoint}");
        if (checkpoint is not (nameof(MISSION_T0_WAIT_FOR_BATTLE_START) or nameof(MISSION_T1_PREDIALOGUE_BEGIN)))
        {
            Next<DlcDownloadAppState>();
            yield break;
        }
        yield return ClientMstDataManager.Instance.InitLoadingFromTutorialResource();
        if (checkpoint == nameof(MISSION_T1_PREDIALOGUE_BEGIN)) Next<ProceedToTutorialBossAppState>();
        else EnterYard(App.Tutor.Config);
    }

    void EnterYard(TutorialFlow lessons)
    {
        AutoPlayChoice.IsOn = false;
        LessonBattles.Prepare(lessons.StartingMissionID, lessons.StartingTeamHeroList, isAutoPlay: false);
        Next<PreBattleAppState>(new MissionEntry(lessons.StartingMissionID, BattleSimulation.Mode.Tutorial));
    }
}
