using System.Collections;

namespace Vorsk.Client;

/// <summary>Shows usual popups, one over the other.</summary>
public sealed class SampleUIScript : Diagnostic
{
    const int Popups = 2;

    protected override void Started() => Run(Show());

    IEnumerator Show()
    {
        yield return Wait.Seconds(1);
        for (int i = 0; i < Popups; i++)
        {
            PopupService.ShowGeneralPopup($"Title {i}", $"Description {i}");
            yield return Wait.Seconds(0.5f);
        }
    }
}
