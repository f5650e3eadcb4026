namespace Vorsk.ContentBuild.Sounds;

/// <summary>A part of an instrument's sound: it begins with the note and fades away.</summary>
/// <param name="Factor">Its pitch, as a multiple of the note's.</param>
/// <param name="Fade">Seconds until it can't be heard, for the note A4. Higher notes fade sooner.</param>
/// <param name="Rise">Seconds from silence to its full strength.</param>
/// <param name="Drop">How much higher it begins, as a skin that was struck does.</param>
/// <param name="Width">How far noise spreads around the pitch: 0.1 whistles, 2 hisses. 0 makes a pure tone.</param>
sealed record Layer(float Factor, float Strength, float Fade, float Rise, float Drop, float Width)
{
    const int Rate = SoundFile.Rate, Block = 32;
    const float DropTime = 0.018f;

    /// <summary>What has fallen by this power of e, to a thousandth, isn't heard any more.</summary>
    const float Silence = 6.9f;

    public float Seconds(Note note) => Rise + Fade * MathF.Pow(440 / note.From, 0.3f);

    public void AddTo(float[] wave, Note note, Random noise)
    {
        // A tone that is too high for the file would come back as a wrong low one.
        if (Width == 0 && note.Highest * Factor > Rate * 0.4f) return;
        IWaveform form = Width == 0 ? new Sine() : new Hiss(Width, noise);
        int length = Math.Min(wave.Length, (int)(Seconds(note) * Rate));
        float loudness = 0;
        for (int i = 0; i < length; i += Block)
        {
            float time = (float)i / Rate, next = LoudnessAt(note, (float)(i + Block) / Rate);
            float pitch = note.PitchAt(time) * Factor * (1 + Drop * MathF.Exp(-time / DropTime));
            form.AddTo(wave.AsSpan(i, Math.Min(Block, length - i)), Math.Min(pitch, Rate * 0.45f) / Rate, loudness,
                (next - loudness) / Block);
            loudness = next;
        }
    }

    float LoudnessAt(Note note, float time)
    {
        float rise = Math.Min(1, time / Rise), fade = Math.Clamp((time - Rise) / (Seconds(note) - Rise), 0, 1);
        return Strength * rise * rise * (3 - 2 * rise) * MathF.Exp(-Silence * fade) * Math.Min(1, (1 - fade) * 8);
    }
}
