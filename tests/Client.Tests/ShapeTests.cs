using System.Numerics;
using SkiaSharp;

namespace Vorsk.Client.Tests;

/// <summary>All pages of the gallery in both shapes of the window and in every language that the game speaks.</summary>
public sealed class ShapeTests : IDisposable
{
    static readonly Vector2 Upright = new(720, 1280), Lying = new(1280, 720);

    /// <summary>What can be read well in a lying window of this size.</summary>
    const float SmallestText = 15.9f;

    readonly ClientFixture game = new();

    /// <summary>Everything is drawn, but nobody looks at the pixels.</summary>
    readonly SKNoDrawCanvas canvas = new(1280, 1280);

    public void Dispose()
    {
        canvas.Dispose();
        game.Dispose();
    }

    public static IEnumerable<string> Pages =>
        new Templates(ContentFolder.Roots[0]).Names.Where(name => name.StartsWith("gallery/", StringComparison.Ordinal))
            .Order(StringComparer.Ordinal);

    public static TheoryData<string> AllPages => [.. Pages];

    [Theory]
    [MemberData(nameof(AllPages))]
    public void EveryTextHasItsRoomAndEveryControlStandsInTheWindow(string page)
    {
        List<string> faults = [];
        foreach (var language in LanguageInfo.LanguageInfoMap.Keys.Where(LanguageInfo.HasTexts))
            foreach (var shape in (Vector2[])[Upright, Lying])
            {
                LocalizationManager.Instance.Initialize(language);
                game.Host.Run(FontAssetDataManager.Instance.LoadFontAssetData(LanguageInfo.LanguageInfoMap[language]));
                game.Stage.Interface.Screen = shape;
                game.Scene.Load(page);
                game.Frames(3);
                game.Stage.Interface.Draw(canvas);
                foreach (string fault in Faults(shape)) faults.Add($"{language} {shape.X}x{shape.Y}: {fault}");
            }
        Assert.Empty(faults.Distinct());
    }

    IEnumerable<string> Faults(Vector2 window)
    {
        List<Label> labels = [];
        game.Scene.GetAll(labels);
        foreach (var label in labels.Where(label => label.Text.Length > 0))
        {
            if (label.TextSize.Width > label.Rect.Width + 2 && label.GetInParents<TextField>() is null)
                yield return $"'{label.Text}' is cut off in {label.Object.Path}";
            float pixels = label.Size * ScaleOf(label.Object);
            if (window == Lying && pixels < SmallestText)
                yield return $"'{label.Text}' is only {pixels:0.0} pixels high in {label.Object.Path}";
        }

        List<Control> controls = [];
        game.Scene.GetAll(controls);
        foreach (var control in controls)
        {
            if (control.Get<Control>() != control) yield return $"{control.Object.Path} hears each press twice";
            if (control.GetInParents<ScrollView>() is not null || control.Get<Image>()?.Sprite is null) continue;
            Vector2 low = control.Rect.ToScreen(control.Rect.Rect.Min), high = control.Rect.ToScreen(control.Rect.Rect.Max);
            if (low.X < -2 || low.Y < -2 || high.X > window.X + 2 || high.Y > window.Y + 2)
                yield return $"{control.Object.Path} stands outside the window";
        }
    }

    /// <summary>Pixels for a unit, once what is still growing, or will, has its size.</summary>
    static float ScaleOf(SceneObject? part) => part is null ? 1
        : (part.IsTweening() || part.Transform.LocalScale == default ? 1 : part.Transform.LocalScale.Y) * ScaleOf(part.Parent);
}
