namespace Vorsk.ContentBuild.Sounds;

/// <summary>What makes a note heard: a few tones and noises that begin together.</summary>
/// <param name="Pitch">The note that it plays where none is named.</param>
sealed record Instrument(float Pitch, IReadOnlyList<Layer> Layers)
{
    const float UsualRise = 0.0015f;

    public static IReadOnlyDictionary<string, Instrument> ReadAll(string file)
    {
        var all = new Dictionary<string, Instrument>();
        foreach (var block in TextBlock.ReadAll(file))
        {
            if (block.Heading is not [var name, var pitch] || Sounds.Pitch.Parse(pitch) is not { } hertz)
                throw block.Place.Fault("an instrument begins with its name and its usual note");
            all[name] = new(hertz, [.. block.Lines.SelectMany(line => ReadLayers(line.Place, TextBlock.Words(line.Text)))]);
        }
        return all;
    }

    public float[] Play(Note note, Random noise)
    {
        float[] wave = new float[(int)(Layers.Max(layer => layer.Seconds(note)) * SoundFile.Rate) + 1];
        foreach (var layer in Layers) layer.AddTo(wave, note, noise);
        return wave;
    }

    static IEnumerable<Layer> ReadLayers(Place place, string[] words)
    {
        if (words is not [var kind, var factor, var strength, var fade, .. var rest])
            throw place.Fault("a layer has a kind, a multiple of the pitch, a strength and a time to fade");
        var settings = new Settings(place, rest, "rise", "drop", "width", "pluck", "dull");
        var layer = new Layer(place.Number(factor), place.Number(strength), place.Seconds(fade),
            settings.Seconds("rise", UsualRise), settings.Number("drop", 0), 0);
        return kind switch
        {
            "tone" => [layer],
            "noise" => [layer with { Width = settings.Number("width", 1) }],
            "string" => String(layer, settings.Number("pluck", 0.2f), settings.Number("dull", 0.3f)),
            _ => throw place.Fault($"'{kind}' is none of tone, noise, string"),
        };
    }

    /// <summary>A string sounds in whole multiples of its pitch.</summary>
    /// <param name="pluck">Where it is plucked, from 0 at its end to 0.5 in its middle.</param>
    /// <param name="dull">How much sooner the high tones fade.</param>
    static IEnumerable<Layer> String(Layer ground, float pluck, float dull)
    {
        const int Tones = 20;
        const float Stiffness = 0.00008f;
        float full = MathF.Sin(MathF.PI * pluck);
        for (int i = 1; i <= Tones; i++)
            yield return ground with
            {
                Factor = ground.Factor * i * MathF.Sqrt(1 + Stiffness * i * i),
                Strength = ground.Strength * MathF.Sin(MathF.PI * pluck * i) / (full * MathF.Pow(i, 1.25f)),
                Fade = ground.Fade / (1 + dull * (i - 1)),
            };
    }
}
