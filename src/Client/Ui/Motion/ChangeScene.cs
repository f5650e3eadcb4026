using System.Collections;

namespace Vorsk.Client;

/// <summary>
/// Leads from a cut scene to what loads behind it: the music fades and the other camera takes over, or the picture goes black
/// first.
/// </summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class ChangeScene : InterfaceComponent
{
    const float MusicSeconds = 1;

    /// <summary>Share of the black that each frame adds.</summary>
    const float BlackStep = 0.05f;

    bool changes;

    /// <summary>Set by the scene's animation when it is time.</summary>
    public bool ChangeSceneNow { get; set; }

    /// <summary>Covers the whole picture.</summary>
    public Image Black { get; set; } = null!;
    public Camera Main { get; set; } = null!;
    public Camera LoadCam { get; set; } = null!;

    public bool IsSkipped { get; private set; }

    public void Skip()
    {
        IsSkipped = true;
        Run(FadeToBlack());
    }

    public void ChangeSceneTo() => (Main.Object.ActiveSelf, LoadCam.Object.ActiveSelf) = (false, true);

    protected override void Started() => LoadCam.Object.ActiveSelf = false;

    protected override void Update()
    {
        if (!ChangeSceneNow || changes) return;
        changes = true;
        Run(FadeMusic());
    }

    IEnumerator FadeMusic()
    {
        yield return AudioManager.Instance.MusicFadeOut(MusicSeconds);
        ChangeSceneTo();
    }

    IEnumerator FadeToBlack()
    {
        for (float alpha = 0; alpha < 1; alpha += BlackStep)
        {
            Black.Color = Color.Black with { A = alpha };
            yield return null;
        }
        Black.Color = Color.Black;
        ChangeSceneTo();
    }
}
