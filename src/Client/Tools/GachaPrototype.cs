using System.Collections;

namespace Vorsk.Client;

/// <summary>An early form of opening a crate: it waits, is opened by a press, and shows its hero after a while.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class GachaPrototype : InterfaceComponent
{
    const float Arrival = 2;

    bool gachaPlaying;

    public Animator GachaAnimator { get; set; } = null!;
    public Animator CharacterAnimator { get; set; } = null!;
    public SceneObject Character { get; set; } = null!;

    /// <summary>Seconds until the hero comes.</summary>
    public float Delay { get; set; } = 8;

    public void TaskOnClick()
    {
        GachaAnimator.Play("gacha_03post");
        gachaPlaying = true;
    }

    protected override void Started() => Run(Arrive());

    protected override void Update()
    {
        if (gachaPlaying && (Delay -= Time.Delta) <= 0)
        {
            Character.ActiveSelf = true;
            CharacterAnimator.Play("idlebr02_01pre");
            gachaPlaying = false;
        }
        if (Interface.Input.KeyHeld(Key.Space)) TaskOnClick();
    }

    IEnumerator Arrive()
    {
        yield return Wait.Seconds(Arrival);
        if (!gachaPlaying) GachaAnimator.Play("gacha_01pre");
    }
}
