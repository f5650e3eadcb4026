using System.Collections;
using System.Numerics;

namespace Core.UI;

/// <summary>Plays a film of figures. They act far above everything else in the scene.</summary>
public sealed class FilmPlayer : VideoPlayer
{
    static readonly Vector3 Aloft = new(0, 500, 0);

    Film? film;
    Timeline course = null!;

    public override SoundClip? Sound => SoundClip.Find(Source);
    protected override double Length => course.Length;

    protected override IEnumerator Load()
    {
        var template = Scene.Templates.Get(Source);
        yield return Task.Run(template.Prepare);
        var made = template.Create(setUp: static root => root.Transform.LocalPosition = Aloft);
        (film, course) = (made.Get<Film>()!, made.Get<Timeline>()!);
        Object.Add<CameraView>().Camera = film.Lens;
        ShapeFigures(made);
        yield return BuildSets(made);
    }

    /// <summary>Nobody waits for them, as a film begins with a view of the land.</summary>
    static void ShapeFigures(SceneObject film)
    {
        var figures = new List<Figure>();
        film.GetAll(figures, inactive: true);
        _ = Task.Run(() => Parallel.ForEach(figures, static figure =>
        {
            figure.Model?.Prepare();
            figure.Model?.PreparePortrait();
        }));
    }

    /// <summary>What comes later in the film is built now, in the dark, so that no cut has to wait for it.</summary>
    static IEnumerator BuildSets(SceneObject film)
    {
        foreach (var set in film.Children.Where(static child => !child.ActiveSelf).ToList())
        {
            set.ActiveSelf = true;
            yield return null;
            set.ActiveSelf = false;
        }
    }

    protected override void Show(double time)
    {
        course.Time = (float)time;
        course.Evaluate();
        Picture.Color = Color.Lerp(Color.Black, Color.White, film!.Exposure);
    }

    /// <summary>With its end goes all that it changed around it, such as the light.</summary>
    protected override void Removed()
    {
        if (film is null) return;
        // Where all goes at once, the film may have gone first.
        course.Stop();
        if (film.Alive()) film.Object.Destroy();
    }
}
