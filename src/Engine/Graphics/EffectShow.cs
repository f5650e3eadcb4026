using System.Collections;

namespace Vorsk.Engine;

/// <summary>Plays an effect again and again; for the gallery.</summary>
public sealed class EffectShow : Component
{
    Particles? playing;

    public Template? Effect { get; set; }
    /// <summary>Seconds until it begins anew.</summary>
    public float Every { get; set; } = 1.4f;

    protected override void Created()
    {
        playing = Effect?.Create(Object).Get<Particles>();
        Run(Repeat());
    }

    IEnumerator Repeat()
    {
        while (true)
        {
            yield return Wait.Seconds(Every);
            playing?.Play();
        }
    }
}
