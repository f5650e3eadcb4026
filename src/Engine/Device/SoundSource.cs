namespace Vorsk.Engine;

/// <summary>One voice that plays a clip: the music, or a single effect.</summary>
public sealed class SoundSource
{
    /// <summary>Seconds in which a sound fades that is cut off, as it would click otherwise.</summary>
    const float FadeTime = 0.008f;

    /// <summary>Between the game, which gives orders, and the device, which takes sound.</summary>
    readonly Lock gate = new();
    SoundClip? clip;
    double position;
    bool playing, paused;
    float heard;

    /// <summary>What was cut off, and the share of its loudness that is left.</summary>
    (SoundClip Clip, double Position, float Volume, float Share) rest;

    /// <summary>Changing the clip stops the source.</summary>
    public SoundClip? Clip
    {
        get => clip;
        set
        {
            Stop();
            clip = value;
        }
    }

    public bool Loop { get; set; }

    /// <summary>0 to 1. A change never clicks, so a fade may set it every frame.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Seconds from the start of the clip.</summary>
    public float Position
    {
        get { lock (gate) return (float)position; }
        set { lock (gate) position = Math.Max(0, value); }
    }

    /// <summary>False once the clip has ended, and while paused.</summary>
    public bool Playing
    {
        get { lock (gate) return playing; }
    }

    /// <summary>Plays from <see cref="Position"/>: on after a pause, from the start after an end.</summary>
    public void Play()
    {
        _ = clip?.Decoding;
        // In the middle of a sound it begins softly.
        lock (gate) (playing, paused, heard) = (clip != null, false, position > 0 ? 0 : Volume);
    }

    public void Pause()
    {
        lock (gate)
        {
            CutOff();
            (playing, paused) = (false, playing || paused);
        }
    }

    /// <summary>Goes on after a pause, and only then.</summary>
    public void Resume()
    {
        if (paused) Play();
    }

    /// <summary>Ends playing and goes back to the start.</summary>
    public void Stop()
    {
        lock (gate)
        {
            CutOff();
            (playing, paused, position) = (false, false, 0);
        }
    }

    /// <summary>Adds the next moments of this source to stereo sound.</summary>
    internal void Mix(Span<float> stereo, int rate)
    {
        lock (gate)
        {
            if (rest.Share > 0) MixRest(stereo, rate);
            if (!playing || clip == null) return;
            float volume = Volume, step = (volume - heard) / (stereo.Length / 2);
            for (int i = 0; i < stereo.Length && Advance(); i += 2)
            {
                double frame = position * clip.Rate;
                if (frame >= clip.DecodedFrames) return;
                heard += step;
                stereo[i] += clip.At(frame, 0) * heard;
                stereo[i + 1] += clip.At(frame, 1) * heard;
                position += 1.0 / rate;
            }
            heard = volume;
        }
    }

    void CutOff()
    {
        if (playing && clip != null) rest = (clip, position, heard, 1);
    }

    void MixRest(Span<float> stereo, int rate)
    {
        for (int i = 0; i < stereo.Length && rest.Share > 0; i += 2)
        {
            double frame = rest.Position * rest.Clip.Rate;
            if (frame >= rest.Clip.DecodedFrames) rest.Share = 0;
            else
            {
                stereo[i] += rest.Clip.At(frame, 0) * rest.Volume * rest.Share;
                stereo[i + 1] += rest.Clip.At(frame, 1) * rest.Volume * rest.Share;
            }
            rest.Position += 1.0 / rate;
            rest.Share -= 1 / (FadeTime * rate);
        }
    }

    /// <summary>At the end of the clip starts over or stops; false when there is nothing more to play.</summary>
    bool Advance()
    {
        if (clip!.Decoding.IsCompleted && clip.Frames == 0) playing = false;
        else if (clip.Frames == 0 || position * clip.Rate < clip.Frames) return playing;
        else if (Loop) position -= clip.Seconds;
        else (playing, position) = (false, 0);
        return playing;
    }
}
