using System.Collections;

namespace Vorsk.Client;

/// <summary>Walks through what all pages share: numbers with commas, the covers of waits, and message boxes.</summary>
public sealed class CoreUITest : Diagnostic
{
    const string NoService = "Failed to get CoreUI instance. It is null.";
    const float ProgressPerStep = 0.005f, SecondsPerStep = 0.1f;

    delegate MessageBoxOverlayPage BoxOperation(string title, string message, MessageBoxCallback? callback);

    /// <summary>Each box with its answers; the next one comes with any of them.</summary>
    static readonly (string Name, BoxOperation Show, string Question)[] boxes =
        [("OK", MessageBox.ShowOk, ""), ("OK Cancel", MessageBox.ShowOkCancel, ""),
            ("Yes No Cancel", MessageBox.ShowYesNoCancel, ""),
            ("Yes No", MessageBox.ShowYesNo, ".\nDo you want to try again?")];

    /// <summary>A film for the last check.</summary>
    public string ClipToPlay { get; set; } = "";

    /// <summary>What is covered at the moment.</summary>
    public string Step { get; private set; } = "";

    public void TestMessageBoxes() => RunCases(OpenMessageBoxes);
    public void TestVideo() => RunCases(OpenVideo);

    protected override void Started() => RunCases(CommaStrings, Overlay);

    static void RunCases(params ReadOnlySpan<Func<string>> cases)
    {
        var runner = new TestCaseRunner();
        foreach (var check in cases) runner.Add(check);
        runner.Run(stopsAtFailure: true);
    }

    static string CommaStrings()
    {
        const string Expected = "-1,234,567,890.98765";
        string found = "-001234567890.9876543210";
        Common.ToCommaStringRef(ref found);
        return found == Expected ? "" : $"ToCommaString test failed! {found} != {Expected}";
    }

    string Overlay()
    {
        if (CoreUI.Instance is null) return NoService;
        Run(WalkOverlay());
        return "";
    }

    IEnumerator WalkOverlay()
    {
        Tell("ShowWait");
        LoadingOverlay.ShowWait();
        yield return Wait.Seconds(1);
        Tell("Hide");
        LoadingOverlay.Hide();
        yield return Wait.Seconds(1);
        Tell("ShowWait");
        LoadingOverlay.ShowWait();
        yield return Wait.Seconds(1);
        Tell("ShowLoading");
        LoadingOverlay.ShowLoading();
        yield return Progress();
        Tell("ShowTips");
        LoadingOverlay.ShowTips();
        yield return Wait.Seconds(6);
        Tell("ShowLoadingWithTips");
        LoadingOverlay.ShowLoadingWithTips();
        yield return Progress();
        Tell("Hide");
        LoadingOverlay.Hide();
        Tell("Done.");
    }

    static IEnumerator Progress()
    {
        for (float progress = 0; progress <= 1; progress += ProgressPerStep)
        {
            LoadingOverlay.SetProgress(progress, $"Progress is {(int)(progress * 100)}", "");
            yield return Wait.Seconds(SecondsPerStep);
        }
    }

    void Tell(string step) => Log.Info(Step = step);

    string OpenMessageBoxes()
    {
        if (CoreUI.Instance is null) return NoService;
        Open(0);
        return "";
    }

    void Open(int box)
    {
        var (name, show, question) = boxes[box];
        show($"Test {name} Title", $"Test {name} Message{question}", pressed =>
        {
            if (box < boxes.Length - 1) Open(box + 1);
            else if (pressed == MessageBox.Buttons.Yes) Open(0);
            else
            {
                Log.Info("MessageBox tests finished.");
                TestVideo();
            }
        });
    }

    string OpenVideo()
    {
        if (CoreUI.Instance is null) return NoService;
        if (CoreUI.ShowPage("VideoPlayer") is not VideoOverlay page)
            return "Failed to show an OverlayPage 'Video Player'. It is null or cast to VideoPlayer failed.";
        page.Video.PlayVideoClip(ClipToPlay, autoPlayAfterPrepare: true, (happening, _, _) =>
        {
            if (happening != VideoHandlerEvents.EndReached) return;
            Log.Info("VideoPlayer test finished.");
            page.Manager.HidePage(page);
        }, loop: false, AspectMode.FitInParent);
        return "";
    }
}
