namespace Vorsk.Engine;

/// <summary>One voice that plays a clip: the music, or a single effect.</summary>
public sealed class SoundSource
{
    /// <summary>Seconds in which a sound fades that is cut off, as it would click otherwise.</summary>
    const float FadeTime = 0.008f;

    /// <summary>Between the game, which gives orders, and the device, which takes sound.</summary>
    readonly Lock gate = new();
    SoundClip? clip;

    /// <summary>Of the clip, from when it is played until it is stopped.</summary>
    SoundRecording? sound;
    double position;
    bool playing, paused, removed;

    /// <summary>How loud it was mixed last; null before the first time, when it begins as loud as it is wanted by then.</summary>
    float? heard;

    /// <summary>What was cut off, and the share of its loudness that is left.</summary>
    (SoundRecording Sound, double Position, float Volume, float Share) rest;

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
        set
        {
            lock (gate)
            {
                CutOff();
                (position, heard) = (Math.Max(0, value), 0);
            }
        }
    }

    /// <summary>False once the clip has ended, and while paused.</summary>
    public bool Playing
    {
        get { lock (gate) return playing; }
    }

    /// <summary>Plays from <see cref="Position"/>: on after a pause, from the start after an end.</summary>
    public void Play()
    {
        lock (gate)
        {
            sound ??= clip?.Open();
            // In the middle of a sound it begins softly.
            (playing, paused, heard) = (sound != null, false, position > 0 ? 0 : null);
        }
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
            (sound, playing, paused, position) = (null, false, false, 0);
        }
    }

    /// <summary>Silences it for good.</summary>
    public void Remove()
    {
        Stop();
        removed = true;
    }

    /// <summary>Goes on as if it had been heard meanwhile.</summary>
    internal void Skip(double seconds)
    {
        lock (gate)
            if (playing) Position = (float)(position + seconds);
    }

    /// <summary>It was removed, and what was cut off by that has faded.</summary>
    internal bool IsGone
    {
        get { lock (gate) return removed && rest.Share == 0; }
    }

    /// <summary>Waits until all of the sound can be heard.</summary>
    internal void Await()
    {
        SoundRecording? wanted;
        lock (gate) wanted = sound;
        wanted?.Decoding.Wait();
    }

    /// <summary>Adds the next moments of this source to stereo sound.</summary>
    internal void Mix(Span<float> stereo, int rate)
    {
        lock (gate)
        {
            if (rest.Share > 0) MixRest(stereo, rate);
            if (!playing || sound == null) return;
            float volume = Volume, now = heard ?? volume, step = (volume - now) / (stereo.Length / 2);
            for (int i = 0; i < stereo.Length && Advance(); i += 2)
            {
                double frame = position * sound.Rate;
                if (frame >= sound.DecodedFrames) return;
                now += step;
                stereo[i] += sound.At(frame, 0) * now;
                stereo[i + 1] += sound.At(frame, 1) * now;
                position += 1.0 / rate;
            }
            heard = volume;
        }
    }

    void CutOff()
    {
        if (playing && sound != null && heard is { } volume) rest = (sound, position, volume, 1);
    }

    void MixRest(Span<float> stereo, int rate)
    {
        for (int i = 0; i < stereo.Length && rest.Share > 0; i += 2)
        {
            double frame = rest.Position * rest.Sound.Rate;
            if (frame >= rest.Sound.DecodedFrames) rest.Share = 0;
            else
            {
                stereo[i] += rest.Sound.At(frame, 0) * rest.Volume * rest.Share;
                stereo[i + 1] += rest.Sound.At(frame, 1) * rest.Volume * rest.Share;
            }
            rest.Position += 1.0 / rate;
            rest.Share -= 1 / (FadeTime * rate);
        }
        if (rest.Share <= 0) rest = default;
    }

    /// <summary>At the end of the clip starts over or stops; false when there is nothing more to play.</summary>
    bool Advance()
    {
        if (sound!.Decoding.IsCompleted && sound.Frames == 0) playing = false;
        else if (sound.Frames == 0 || position * sound.Rate < sound.Frames) return playing;
        else if (Loop) position %= sound.Seconds;
        else (playing, position) = (false, 0);
        return playing;
    }
}
