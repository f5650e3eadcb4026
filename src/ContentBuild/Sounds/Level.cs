namespace Vorsk.ContentBuild.Sounds;

/// <summary>Makes all sounds equally loud to the ear, so that those who write them need not measure.</summary>
static class Level
{
    const float Target = 0.22f, Highest = 0.8f;

    /// <summary>The ear takes in about so much at once.</summary>
    const int Window = SoundFile.Rate / 10;

    public static void Set(float[][] sound, float loudness)
    {
        RemoveRumble(sound);
        float gain = Target * loudness / LoudestMoment(sound);
        foreach (float[] side in sound)
            for (int i = 0; i < side.Length; i++) side[i] = Soften(side[i] * gain);
    }

    static float LoudestMoment(float[][] sound)
    {
        float[][] heard = [.. sound.Select(Hearing.Weigh)];
        double most = 0;
        for (int start = 0; start < sound[0].Length; start += Window / 2)
        {
            int end = Math.Min(start + Window, sound[0].Length);
            double power = 0;
            foreach (float[] side in heard)
                for (int i = start; i < end; i++) power += side[i] * side[i];
            most = Math.Max(most, power / (2 * Window));
        }
        return (float)Math.Sqrt(most);
    }

    /// <summary>Bends the highest peaks instead of cutting them off.</summary>
    static float Soften(float sample)
    {
        const float Straight = 0.6f, Room = Highest - Straight;
        float size = MathF.Abs(sample);
        return size <= Straight ? sample : MathF.CopySign(Straight + Room * MathF.Tanh((size - Straight) / Room), sample);
    }

    /// <summary>
    /// Takes away what no loudspeaker plays. It begins a second before the start, with the end of the sound, so that a loop stays
    /// one.
    /// </summary>
    static void RemoveRumble(float[][] sound)
    {
        const float Slow = 1 - MathF.Tau * 25 / SoundFile.Rate;
        foreach (float[] side in sound)
        {
            float before = 0, kept = 0;
            for (int i = -Math.Min(SoundFile.Rate, side.Length); i < side.Length; i++)
            {
                float sample = side[i < 0 ? i + side.Length : i];
                (kept, before) = (Slow * (kept + sample - before), sample);
                if (i >= 0) side[i] = kept;
            }
        }
    }
}
