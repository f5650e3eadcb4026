using System.Collections;

namespace Vorsk.Client;

/// <summary>Covers the whole page while nothing is there yet, and when it ends.</summary>
public sealed class DialogueCoverOverlay : InterfaceComponent
{
    Image? imageComponent;
    Routine? routine;

    /// <inheritdoc cref="FadeInAsync"/>
    public Routine FadeIn(float timeToFade, Action? endFadeCallback = null) =>
        Restart(FadeInAsync(timeToFade, endFadeCallback));

    /// <inheritdoc cref="FadeOutAsync"/>
    public Routine FadeOut(float timeToFade, Action? endFadeCallback = null) =>
        Restart(FadeOutAsync(timeToFade, endFadeCallback));

    /// <summary>The cover goes.</summary>
    public IEnumerator FadeInAsync(float timeToFade, Action? endFadeCallback = null)
    {
        yield return Fade(1, 0, timeToFade);
        imageComponent?.Enabled = false;
        endFadeCallback?.Invoke();
    }

    /// <summary>The cover comes, and stays. If it has not gone yet, only the rest of the way takes time.</summary>
    public IEnumerator FadeOutAsync(float timeToFade, Action? endFadeCallback = null)
    {
        float from = imageComponent?.Color.A ?? 0;
        yield return Fade(from, 1, timeToFade * (1 - from));
        endFadeCallback?.Invoke();
    }

    protected override void Created()
    {
        imageComponent = Get<Image>();
        if (imageComponent is not null) return;
        Log.Warning("DialogueCoverOverlay could not find Image Component to manipulate.");
        Object.ActiveSelf = false;
    }

    Routine Restart(IEnumerator fade)
    {
        routine?.Stop();
        return routine = Run(fade);
    }

    IEnumerator Fade(float from, float to, float seconds)
    {
        if (imageComponent is not { } image) yield break;
        image.Enabled = true;
        for (float time = 0; time <= seconds && seconds > 0; time += Scene.Clock.Delta)
        {
            float part = time / seconds;
            image.Color = image.Color with { A = from + (to - from) * part * part * (3 - 2 * part) };
            yield return null;
        }
        image.Color = image.Color with { A = to };
    }
}
