namespace Vorsk.ContentBuild.Sounds;

/// <summary>Something that sounds on and on while its pitch and loudness change.</summary>
interface IWaveform
{
    /// <param name="pitch">Periods per sample.</param>
    /// <param name="louder">Change of the loudness from sample to sample.</param>
    void AddTo(Span<float> wave, float pitch, float loudness, float louder);
}

sealed class Sine : IWaveform
{
    float sin, cos = 1;

    public void AddTo(Span<float> wave, float pitch, float loudness, float louder)
    {
        var (sinStep, cosStep) = MathF.SinCos(MathF.Tau * pitch);
        foreach (ref float sample in wave)
        {
            sample += sin * loudness;
            loudness += louder;
            (sin, cos) = (sin * cosStep + cos * sinStep, cos * cosStep - sin * sinStep);
        }
        // Rounding would let it grow or shrink.
        float length = MathF.Sqrt(sin * sin + cos * cos);
        (sin, cos) = (sin / length, cos / length);
    }
}

/// <summary>White noise of which a filter lets pass what is near the pitch.</summary>
sealed class Hiss(float width, Random random) : IWaveform
{
    float first, second;

    public void AddTo(Span<float> wave, float pitch, float loudness, float louder)
    {
        float g = MathF.Tan(MathF.PI * pitch);
        // A narrow or low band holds little of the noise; this makes all equally strong.
        float gain = 0.7f * MathF.Sqrt(width / pitch);
        foreach (ref float sample in wave)
        {
            float noise = random.NextSingle() * 2 - 1;
            float band = (first + g * (noise - second)) / (1 + g * (g + width)), low = second + g * band;
            (first, second) = (2 * band - first, 2 * low - second);
            sample += band * gain * loudness;
            loudness += louder;
        }
    }
}
