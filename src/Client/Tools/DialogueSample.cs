using System.Collections;

namespace Vorsk.Client;

/// <summary>Plays a dialogue in the gallery.</summary>
public sealed class DialogueSample : Component, ISlowSample
{
    const float SlideSeconds = 0.7f;

    public long Dialogue { get; set; }

    /// <summary>The line that is seen, from 0.</summary>
    public int Line { get; set; }

    /// <summary>It can be seen.</summary>
    public bool IsReady { get; private set; }

    protected override void Started() => Run(Play());

    IEnumerator Play()
    {
        var page = CoreUI.ShowPage<DialogueController>(page => (page.Asset,
            page.FadeInDuration) = (DialogueAsset.Find(Dialogue)!, 0));
        for (int i = 0; i <= Line; i++)
        {
            while (!page.IsWaiting && !page.IsFinished) yield return null;
            if (i < Line) page.Next();
            yield return null;
        }
        yield return Wait.Seconds(SlideSeconds);
        IsReady = true;
    }

    protected override void Removed() => CoreUI.Instance?.HideAllPages();
}
