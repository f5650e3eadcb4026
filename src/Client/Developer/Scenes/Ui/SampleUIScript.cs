using System.Collections;

namespace Vorsk.Client;

/// <summary>Shows the log and usual popups, one over the other.</summary>
public sealed class SampleUIScript : Diagnostic
{
    const int Popups = 2;

    DebugLogConsoleHandler? log;

    protected override void Started() => Run(Show());

    protected override void Removed() => log.IfAlive()?.Close();

    IEnumerator Show()
    {
        yield return Wait.Seconds(1);
        log = PopupService.ShowDebugLogConsole();
        log.IsInBackground = true;
        for (int i = 0; i < Popups; i++)
        {
            PopupService.ShowGeneralPopup($"Title {i}", $"Description {i}");
            yield return Wait.Seconds(0.5f);
        }
    }
}
