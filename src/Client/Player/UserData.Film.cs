namespace Core;

public sealed partial class UserData
{
    TutorialVideoFlow? videoFlow;

    /// <summary>Whether films can be skipped.</summary>
    public bool UseSkipVideo { get; set; } = true;

    /// <summary>The film before the lessons is shown, and the first battle waits for its end.</summary>
    public bool IsVideoPlaying => videoFlow?.IsFlowRunning == true;

    public void StartVideo()
    {
        if (App.Instance is not { } root) return;
        videoFlow = new();
        videoFlow.Start(root);
    }
}
