namespace Vorsk.ContentBuild.Sounds;

/// <summary>Turns struck notes into stereo sound.</summary>
static class Recording
{
    const int Rate = SoundFile.Rate;
    const float EchoSeconds = 1.2f, DampSeconds = 0.07f;

    /// <summary>Below a four thousandth nothing is heard, so the sound may end there.</summary>
    const float Inaudible = 0.00025f;

    /// <param name="loop">What still sounds at the end is heard at the beginning, so that the sound can go on without a
    /// seam.</param>
    /// <param name="noise">Of its own for each sound: equal noise would add up when several are heard at once.</param>
    public static float[][] Make(Score score, float echo, float loudness, bool loop, Random noise)
    {
        float seconds = loop ? score.Length : score.Strikes.Max(EndOf) + (echo > 0 ? EchoSeconds : 0);
        float[][] sound = [new float[(int)(seconds * Rate)], new float[(int)(seconds * Rate)]];
        var waves = new Dictionary<(Instrument, Note), float[]>();
        foreach (var strike in score.Strikes)
        {
            if (!waves.TryGetValue((strike.Instrument, strike.Note), out float[]? wave))
                waves.Add((strike.Instrument, strike.Note), wave = strike.Instrument.Play(strike.Note, noise));
            Add(wave, strike, sound);
        }
        if (echo > 0) Room.AddTo(sound, echo, loop);
        Level.Set(sound, loudness);
        return loop ? sound : Trim(sound);
    }

    static float EndOf(Strike strike) =>
        strike.At + Math.Min(strike.Ring + DampSeconds, strike.Instrument.Layers.Max(layer => layer.Seconds(strike.Note)));

    static void Add(float[] wave, Strike strike, float[][] sound)
    {
        float angle = (strike.Side + 1) * MathF.PI / 4, left = strike.Loudness * MathF.Cos(angle),
            right = strike.Loudness * MathF.Sin(angle);
        int start = (int)(strike.At * Rate), length = sound[0].Length;
        for (int i = 0; i < wave.Length; i++)
        {
            float damp = Math.Min(1, 1 - ((float)i / Rate - strike.Ring) / DampSeconds);
            if (damp <= 0) break;
            int at = (start + i) % length;
            sound[0][at] += wave[i] * left * damp;
            sound[1][at] += wave[i] * right * damp;
        }
    }

    static float[][] Trim(float[][] sound)
    {
        int end = sound.Max(side => Array.FindLastIndex(side, sample => MathF.Abs(sample) > Inaudible)) + 1;
        int fade = Math.Min(end, Rate / 100);
        foreach (float[] side in sound)
            for (int i = 0; i < fade; i++) side[end - 1 - i] *= (float)i / fade;
        return [.. sound.Select(side => side[..end])];
    }
}
