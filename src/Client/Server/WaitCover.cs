using System.Collections;

namespace endpoint;

/// <summary>Refuses touches while somebody waits for the server. Only a longer wait is seen, so that short ones don't flicker.</summary>
sealed class WaitCover
{
    /// <summary>Seconds.</summary>
    const float Patience = 0.3f;

    int waiting;
    bool shown;
    Routine? patience;

    public void Begin()
    {
        if (waiting++ > 0) return;
        App.EnableUIEventSystem(App.DISABLE_FACTOR.WAITING_API, disable: true);
        patience = CoreUI.Instance?.Run(ShowLater());
    }

    public void End()
    {
        if (--waiting > 0) return;
        patience?.Stop();
        if (shown) LoadingOverlay.Hide();
        shown = false;
        App.EnableUIEventSystem(App.DISABLE_FACTOR.WAITING_API, disable: false);
    }

    IEnumerator ShowLater()
    {
        yield return Wait.UnscaledSeconds(Patience);
        LoadingOverlay.ShowWait();
        shown = true;
    }
}
