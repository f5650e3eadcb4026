namespace Core;

/// <summary>Leads a new player through the first lessons, from where he was last.</summary>
public sealed partial class TutorialManager : MonoManager<TutorialManager>
{
    const string End = nameof(TutorialComponents.END);
    TutorialFlow? tutorialFlow;
    TutorialSaveData? saveData;
    string? resetTo;

    public TutorialFlowRunner? Runner { get; private set; }

    /// <summary>The lessons; only there once <see cref="Init(TutorialFlow?, TutorialSaveData?)"/> has succeeded.</summary>
    public TutorialFlow Config => tutorialFlow ?? throw new InvalidOperationException("There are no lessons.");

    public bool IsInitialized { get; private set; }

    /// <summary>The player doesn't want any lessons.</summary>
    public bool UserSkipTutorial { get; set; }

    public string? LastCheckpoint => saveData?.CurrentCheckpoint;
    public bool IsTutorialFlowRunning => Runner?.IsRunning == true;
    public bool IsFinished => LastCheckpoint == End;
    public bool ShouldBypassTutorial => !IsInitialized || UserSkipTutorial || IsFinished || !Enabled;

    /// <returns>Why there can't be lessons; empty if there can.</returns>
    public string Init(TutorialFlow? config, TutorialSaveData? saveDataToUse)
    {
        IsInitialized = false;
        if (config is null) return "There is no tutorial flow set.";
        if (saveDataToUse is null) return "There is no save data set for this manager.";
        (tutorialFlow, saveData) = (config, saveDataToUse);
        ForgetSaves();
        Runner?.StopTutorialFlow();
        Runner = new(this);
        string fault = config.ApplyUIToActualFields();
        IsInitialized = fault.Length == 0;
        return fault;
    }

    /// <summary>Begins where the player was last, if he needs lessons.</summary>
    public void Run()
    {
        if (resetTo is not null && saveData is not null)
        {
            saveData.SetDefault();
            saveData.CurrentCheckpoint = resetTo;
            resetTo = null;
        }
        if (!ShouldBypassTutorial) Runner!.RunTutorialFlow(Config, saveData!.CurrentCheckpoint);
    }

    /// <summary>The game begins anew, and asks again where the player is.</summary>
    public void Stop()
    {
        Runner?.StopTutorialFlow();
        ForgetSaves();
        UserSkipTutorial = false;
    }

    public bool IsInStep(string step) => Runner?.CurrentTutorialComponent == step;

    public bool IsCurrentStepAfter(string step, bool checkEqualTo) => IsAfter(PresentPlace, Place(step), checkEqualTo);
    public bool IsCurrentStepBefore(string step, bool checkEqualTo) => IsAfter(Place(step), PresentPlace, checkEqualTo);
    public bool IsLastCheckpointAfter(string step, bool checkEqualTo) => IsAfter(LastPlace, Place(step), checkEqualTo);
    public bool IsLastCheckpointBefore(string step, bool checkEqualTo) => IsAfter(Place(step), LastPlace, checkEqualTo);

    public bool IsStepACheckpoint(string step) => tutorialFlow?.Checkpoints.Contains(step) == true;

    /// <summary>For developers: the next run begins elsewhere, with an empty name at the beginning.</summary>
    public void DebugResetTo(string step) => resetTo = step;
    public void DebugReset() => DebugResetTo("");
    public bool IsDebugReset() => resetTo is not null;
    public string GetDebugResetTo() => resetTo ?? "";

    /// <summary>While it leads, only what it asks for can be pressed.</summary>
    protected override void Started()
    {
        Interface.Current.Gate.Add(LessonGate.Allows);
        CoreUI.Instance?.IsCancelBlocked = TutorialHelper.IsInTutorial;
    }

    protected override void Update()
    {
        if (IsInitialized && !IsFinished) Runner?.DoUpdate();
    }

    int PresentPlace => Place(Runner?.CurrentTutorialComponent);
    int LastPlace => string.IsNullOrEmpty(LastCheckpoint) ? 0 : Place(LastCheckpoint);

    /// <summary>Below 0 for a step that isn't there.</summary>
    int Place(string? step) => step is null ? -1 : Runner?.IndexOf(step) ?? -1;

    static bool IsAfter(int place, int other, bool orThere) =>
        place >= 0 && other >= 0 && (place > other || orThere && place == other);
}
