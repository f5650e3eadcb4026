using Vorsk.ContentBuild.Sounds;

namespace Vorsk.ContentBuild.Steps;

/// <summary>Plays the sounds and the music that are written as notes, and records them.</summary>
sealed class SoundStep : IContentStep
{
    const string Folder = "sounds", Instruments = "instruments.txt";

    public string Output => Folder;
    public IReadOnlyList<string> Sources => [Folder];

    public void Run(ContentFolders folders)
    {
        string source = Path.Combine(folders.Source, Folder);
        var instruments = Instrument.ReadAll(Path.Combine(source, Instruments));
        var recordings = new List<Action>();
        foreach (string file in Directory.EnumerateFiles(source, "*.txt", SearchOption.AllDirectories))
        {
            if (Path.GetFileName(file) == Instruments) continue;
            string target = Path.Combine(folders.Output, Path.GetRelativePath(source, Path.GetDirectoryName(file)!));
            Directory.CreateDirectory(target);
            recordings.AddRange(Recordings(file, target, instruments));
        }
        try
        {
            Parallel.Invoke([.. recordings]);
        }
        catch (AggregateException faults) when (faults.InnerException is ContentException first)
        {
            throw first;
        }
    }

    static IEnumerable<Action> Recordings(string file, string target, IReadOnlyDictionary<string, Instrument> instruments)
    {
        var phrases = new Dictionary<string, Phrase>();
        foreach (var phrase in TextBlock.ReadAll(file).Select(Phrase.Read))
            if (!phrases.TryAdd(phrase.Name, phrase)) throw phrase.Place.Fault($"'{phrase.Name}' is there twice");
        foreach (var sound in phrases.Values.Where(phrase => phrase.IsSound))
        {
            int takes = (int)sound.Settings.Number("takes", 1);
            for (int take = 1; take <= takes; take++)
            {
                string name = takes == 1 ? sound.Name : $"{sound.Name}-{take}";
                var score = new Score(instruments, phrases, sound, Tuning(take));
                bool loop = sound.Settings.Text("loop", "no") == "yes";
                float echo = sound.Settings.Number("room", 0), loudness = sound.Settings.Number("loud", 1);
                string path = Path.Combine(target, $"{name}.ogg");
                yield return () => SoundFile.Write(path, Recording.Make(score, echo, loudness, loop, NoiseOf(name)), loop);
            }
        }
    }

    /// <summary>The same in every build.</summary>
    static Random NoiseOf(string name) => new(name.Aggregate(0, static (seed, letter) => seed * 31 + letter));

    /// <summary>
    /// Takes of one sound differ by up to half a semitone, so that it doesn't tire the ear when it comes often.
    /// </summary>
    static float Tuning(int take) => MathF.Pow(2, take / 2 * (take % 2 == 0 ? 1 : -1) * 0.35f / 12);
}
