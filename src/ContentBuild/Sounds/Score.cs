/*
 * Walks the phrase of one sound, with all the phrases that it plays, and flattens them into a list
 * of strikes in seconds. Recording reads Length and Strikes; the first reading of Strikes starts
 * the walk, in which Play hands each part to PlayPhrases, which calls Play again, or to PlayNotes,
 * which adds the strikes. Every depth shares the beat and the random hand of the outermost sound.
 * Strikes stand in the order of the walk, not of time.
 */
namespace Vorsk.ContentBuild.Sounds;

/// <summary>A note with its moment.</summary>
/// <param name="Side">From -1 at the left to 1 at the right.</param>
/// <param name="Ring">Seconds after which it is damped.</param>
readonly record struct Strike(float At, Instrument Instrument, Note Note, float Loudness, float Side, float Ring);

/// <summary>Works out which notes are struck when.</summary>
/// <param name="tuning">All pitches are multiplied by it.</param>
sealed class Score(IReadOnlyDictionary<string, Instrument> instruments, IReadOnlyDictionary<string, Phrase> phrases, Phrase sound,
    float tuning)
{
    /// <summary>
    /// A small first letter makes a note soft and a '!' at its end accents it, so "c4!" has 0.55 *
    /// 1.4 = 0.77 of the part's loudness.
    /// </summary>
    const float Soft = 0.55f, Accent = 1.4f;

    /// <summary>The notes of a chord are plucked one after the other.</summary>
    const float Strum = 0.011f;

    /// <summary>Nobody strikes exactly in time or always with the same strength.</summary>
    const float Late = 0.006f, Uneven = 0.12f;

    /// <summary>
    /// Seconds per beat: 0.5 at 120. Settings of phrases played within the sound don't change it.
    /// </summary>
    readonly float beat = 60 / sound.Settings.Number("beats", 120);
    /// <summary>
    /// A sound that names no beats keeps exact times and strengths.
    /// </summary>
    readonly bool played = sound.Settings.Has("beats");
    /// <summary>
    /// The fixed seed gives the same strikes at each build.
    /// </summary>
    readonly Random hand = new(1);
    readonly List<Strike> strikes = [];

    public float Length => LengthOf(sound);

    public IReadOnlyList<Strike> Strikes
    {
        get
        {
            if (strikes.Count == 0) Play(sound, 0, Length);
            return strikes;
        }
    }

    float LengthOf(Phrase phrase) => phrase.Parts.Max(LengthOf);

    /// <summary>
    /// Rests and holds count as notes: eight at the usual step and 120 beats last 8 * 0.25 = 2
    /// seconds.
    /// </summary>
    float LengthOf(Part part) =>
        part.PlaysPhrases ? part.Notes.Sum(together => PhrasesOf(part, together).Max(LengthOf)) : part.Notes.Count * StepOf(part);

    /// <summary>
    /// At 120 beats "80ms" is 0.08 seconds, "1/2" is 0.25 and "2" is 1.
    /// </summary>
    float StepOf(Part part) => part.Settings.Text("step", "1/2") switch
    {
        var time when time.EndsWith('s') => part.Place.Seconds(time),
        var share when share.Split('/') is [var above, var below] => beat * part.Place.Number(above) / part.Place.Number(below),
        var beats => beat * part.Place.Number(beats),
    };

    /// <summary>Where others play a phrase, its shorter parts are repeated until it ends.</summary>
    void Play(Phrase phrase, float start, float end)
    {
        foreach (var part in phrase.Parts)
        {
            float at = start;
            // A part of 2 seconds in a bracketed phrase of 5 begins at 0, 2 and 4, and its last
            // round is cut at 5. The thousandth keeps rounding from starting one more round.
            do
            {
                if (part.PlaysPhrases) PlayPhrases(part, at, end);
                else PlayNotes(part, at, end);
                at += LengthOf(part);
            }
            while (!phrase.IsSound && at < end - 0.001f);
        }
    }

    void PlayPhrases(Part part, float at, float end)
    {
        foreach (string together in part.Notes)
        {
            var named = PhrasesOf(part, together);
            float next = at + named.Max(LengthOf);
            // Phrases joined by '+' get the same span, so the shorter ones repeat to fill it. Once
            // past the end, PlayNotes adds nothing.
            foreach (var phrase in named) Play(phrase, at, Math.Min(next, end));
            at = next;
        }
    }

    Phrase[] PhrasesOf(Part part, string together) =>
        [.. together.Split('+').Select(name => phrases.TryGetValue($"({name})", out var phrase) ? phrase
            : throw part.Place.Fault($"there is no phrase ({name}) in this file"))];

    void PlayNotes(Part part, float start, float end)
    {
        if (!instruments.TryGetValue(part.Instrument, out var instrument))
            throw part.Place.Fault($"there is no instrument '{part.Instrument}', only {string.Join(", ", instruments.Keys)}");
        float step = StepOf(part), after = part.Settings.Seconds("after", 0),
            ring = part.Settings.Seconds("ring", float.PositiveInfinity);
        float loud = part.Settings.Number("loud", 1), side = part.Settings.Number("right", 0) - part.Settings.Number("left", 0);
        for (int i = 0; i < part.Notes.Count && start + i * step < end - 0.001f; i++)
        {
            if (part.Notes[i] is "." or "-") continue;
            // Holds only lengthen a slide: "C4>C5 - -" takes three steps. How long a note sounds
            // is up to its ring and its layers.
            int steps = 1 + part.Notes.Skip(i + 1).TakeWhile(note => note == "-").Count();
            float at = start + i * step + after + (played ? hand.NextSingle() * Late : 0);
            foreach (string note in part.Notes[i].Split('+'))
            {
                float strength = loud * (char.IsLower(note[0]) ? Soft : 1) * (note.EndsWith('!') ? Accent : 1);
                // Between 0.94 and 1.06 of the strength.
                if (played) strength *= 1 + (hand.NextSingle() - 0.5f) * Uneven;
                strikes.Add(new(at, instrument, Read(part.Place, note.TrimEnd('!'), instrument, steps * step), strength, side,
                    ring));
                at += Strum;
            }
        }
    }

    /// <summary>"C4", or "C4>C5" for a slide; an x stands for the instrument's usual note.</summary>
    Note Read(Place place, string text, Instrument instrument, float length)
    {
        string[] ends = text.Split('>');
        float[] pitches = [.. ends.Select(end => tuning * (end is "x" or "X" ? instrument.Pitch
            : Pitch.Parse(end) ?? throw place.Fault($"'{end}' is no note: write it like C4, F#5, Bb3 or x")))];
        // Without a '>' both ends are the same pitch, which PitchAt then holds.
        return new(pitches[0], pitches[^1], length);
    }
}
