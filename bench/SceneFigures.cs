using Vorsk.Engine;

/// <summary>
/// A crowded battle as the engine draws it: 40 figures that run, fight and stand in an arena, without an interface.
/// </summary>
static class SceneFigures
{
    const int Crowd = 40;

    public static IEnumerable<string> Run()
    {
        using var meter = new FrameMeter();
        Populate(meter.Host.Scene.Templates);
        var (milliseconds, bytes) = meter.Measure(static _ => { });
        yield return FormattableString.Invariant($"frame-battle-ms: {milliseconds:0.0} ms");
        yield return $"frame-bytes: {bytes} B";
    }

    static void Populate(Templates content)
    {
        var eye = new SceneObject("Camera").Add<Camera>().Transform;
        eye.Position = new(0, 10.64f, -7.56f);
        eye.Euler = new(52, 0, 0);
        new SceneObject("Arena").Add<Arena>(a => (a.Width, a.Depth, a.Theme) = (20, 13, content.Load<ArenaTheme>("arenas/sand")));
        string[] heroes = ["anvil", "kite", "lantern"], foes = ["pebble", "sprout", "snapper", "moth", "wisp"],
            moves = ["idle", "run", "attack"];
        for (int i = 0; i < Crowd; i++)
        {
            string name = i < heroes.Length ? heroes[i] : i == heroes.Length ? "kiln" : foes[i % foes.Length];
            var unit = new SceneObject(name);
            unit.Transform.Position = new(i % 8 * 1.8f - 6.3f, 0, i / 8 * 1.9f - 3.4f);
            unit.Transform.Euler = new(0, i * 50, 0);
            unit.Add<Figure>(f => f.Model = content.Load<FigureModel>($"figures/{name}"));
            unit.Add<FootRing>(r => r.Color = Color.Parse("#FF5A4A"));
            unit.Get<Animator>()!.Play(moves[i % moves.Length]);
        }
        new SceneObject("Warning").Add<GroundShape>(g => (g.Radius, g.Color) = (2.4f, Color.Parse("#FF4A3C4D")));
    }
}
