namespace Core;

public sealed partial class TutorialManager
{
    const string Category = "Tutorial";
    bool isOpSaveDone = true, isOpReportDone = true, queuedSave;
    UpdateTutorial? updateTutorialApiCall;

    /// <summary>
    /// Has the server keep the player's place. Saves asked for while one is under way become one more after it.
    /// </summary>
    public void Save()
    {
        if (isOpSaveDone) DoSaveOperation();
        else queuedSave = true;
    }

    public bool IsOperationSaveFinished() => isOpSaveDone;
    public bool IsOperationReportFinished() => isOpReportDone;
    public void OnReachedEnd() => saveData!.SetFinished();

    public void ReportToAnalytics(bool isStart)
    {
        App.EventSystem.Broadcast(ConstEvents.Tutorial_ReportOperation_Start, this);
        isOpReportDone = false;
        if (UserData.ConnectServer) Report(isStart);
        isOpReportDone = true;
        App.EventSystem.Broadcast(ConstEvents.Tutorial_ReportOperation_Finish, this);
    }

    void Report(bool isStart)
    {
        var none = new Dictionary<string, object?>();
        if (isStart && Runner!.IsFirstStep) App.Analytics.TrackEvent("started", Category, none);
        if (!isStart) App.Analytics.TrackEvent("step_completed", Category, Runner!.ToAnalyticsDictionaryFormat());
        if (Runner!.IsLastStep) App.Analytics.TrackEvent("completed", Category, none);
        if (isStart) App.Analytics.TrackEvent("step_started", Category, Runner.ToAnalyticsDictionaryFormat());
    }

    void DoSaveOperation()
    {
        isOpSaveDone = false;
        App.EventSystem.Broadcast(ConstEvents.Tutorial_SaveOperation_Start, this);
        if (IsFinished) saveData!.SetFinished();
        (saveData!.FlowVersion, saveData.CurrentCheckpoint) = (Config.Version, Runner!.Checkpoint);
        updateTutorialApiCall = saveData.SaveToMetaServer();
        updateTutorialApiCall.OnResponse += _ => { EndSaveOperation(); SaveIfQueued(); };
        updateTutorialApiCall.OnError = (message, code) =>
        {
            EndSaveOperation();
            AppStates.DefaultCallback.HandleError(message, code, whenClosed: SaveAgain);
        };
        updateTutorialApiCall.OnWWWError = (_, info) =>
        {
            EndSaveOperation();
            AppStates.DefaultCallback.OnNetworkOrHttpError(info, SaveAgain);
        };
        updateTutorialApiCall.Send();
    }

    void EndSaveOperation()
    {
        updateTutorialApiCall = null;
        isOpSaveDone = true;
        App.EventSystem.Broadcast(ConstEvents.Tutorial_SaveOperation_Finish, this);
    }

    /// <summary>After an error the present place is sent, which may be a newer one.</summary>
    void SaveAgain()
    {
        queuedSave = false;
        Save();
    }

    void SaveIfQueued()
    {
        if (!queuedSave) return;
        Log.Warning($"Performing queued save of {Runner!.Checkpoint}");
        SaveAgain();
    }

    void ForgetSaves()
    {
        updateTutorialApiCall?.Cancel();
        (updateTutorialApiCall, isOpSaveDone, queuedSave) = (null, true, false);
    }
}
