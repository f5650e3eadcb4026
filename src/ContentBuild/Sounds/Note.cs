namespace Vorsk.ContentBuild.Sounds;

/// <summary>A pitch in hertz that may slide to another one.</summary>
/// <param name="Length">Seconds that the slide takes.</param>
readonly record struct Note(float From, float To, float Length)
{
    public float Highest => Math.Max(From, To);

    public float PitchAt(float time) => From == To ? From : From * MathF.Pow(To / From, Math.Min(1, time / Length));
}
