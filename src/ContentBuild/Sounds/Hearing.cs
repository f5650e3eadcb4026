namespace Vorsk.ContentBuild.Sounds;

/// <summary>
/// What the ear makes of a sound: high tones seem louder than their power says, and the lowest are hardly heard. This is the
/// K curve of loudness meters.
/// </summary>
static class Hearing
{
    /// <summary>The head in the way of the sound, and the deaf end of the ear; both hold for 48000 samples in a second.</summary>
    static readonly Filter Head = new(1.53512486, -2.69169619, 1.19839281, -1.69065929, 0.73248077),
        Ear = new(1, -2, 1, -1.99004745, 0.99007225);

    public static float[] Weigh(float[] sound) => Ear.Run(Head.Run(sound));

    /// <summary>A filter of two samples back, by its factors for what comes in (B) and for what has gone out (A).</summary>
    readonly record struct Filter(double B0, double B1, double B2, double A1, double A2)
    {
        public float[] Run(float[] sound)
        {
            float[] passed = new float[sound.Length];
            double last = 0, beforeLast = 0;
            for (int i = 0; i < sound.Length; i++)
            {
                double now = sound[i] - A1 * last - A2 * beforeLast;
                passed[i] = (float)(B0 * now + B1 * last + B2 * beforeLast);
                (last, beforeLast) = (now, last);
            }
            return passed;
        }
    }
}
