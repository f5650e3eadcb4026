using System.Collections;

namespace endpoint;

/// <summary>
/// Refuses touches while somebody waits for the server. Only a longer wait is seen, so that short ones don't flicker.
/// </summary>
sealed class WaitCover
{
    /// <summary>Seconds.</summary>
    const float Patience = 0.3f;

    readonly HashSet<object> waiting = [];
    bool shown;
    Routine? patience;

    /// <param name="reason">Tells one wait from others.</param>
    public void Begin(object reason)
    {
        if (!waiting.Add(reason) || waiting.Count > 1) return;
        App.EnableUIEventSystem(App.DISABLE_FACTOR.WAITING_API, disable: true);
        patience = CoreUI.Instance?.Run(ShowLater());
    }

    public void End(object reason)
    {
        if (waiting.Remove(reason) && waiting.Count == 0) Open();
    }

    /// <summary>Ends all waits.</summary>
    public void Clear()
    {
        waiting.Clear();
        Open();
    }

    void Open()
    {
        patience?.Stop();
        if (shown) LoadingOverlay.Hide();
        shown = false;
        App.EnableUIEventSystem(App.DISABLE_FACTOR.WAITING_API, disable: false);
    }

    IEnumerator ShowLater()
    {
        yield return Wait.UnscaledSeconds(Patience);
        if (CoreUI.Instance!.GetCurrentPage(CoreUI.Layers.Menu) is { TellsOfWaits: true }) yield break;
        LoadingOverlay.ShowWait();
        shown = true;
    }
}
