using SkiaSharp;

namespace Vorsk.Client;

/// <summary>Covers the picture with one colour, as far as its progress says: everywhere at once, or along a mask.</summary>
public sealed class ScreenTransition : Graphic
{
    /// <summary>The mask counts by its red: its dark parts are covered first.</summary>
    const string Code = """
        uniform shader mask;
        uniform half4 color;
        uniform float cutoff;
        uniform float fade;
        uniform float distort;
        half4 main(float2 place) {
            place += distort * 26 * sin(place.yx / 70 + cutoff * 6);
            half covered = saturate((cutoff * 1.02 - mask.eval(place).r) / 0.02);
            return color * covered * fade;
        }
        """;

    static readonly Fill NoMask = Fill.Of(Color.Black);

    readonly SKRuntimeShaderBuilder material = SKRuntimeEffect.BuildShader(Code);
    TransitionEffect effect = new();

    /// <summary>How much of the picture is covered, from 0 to 1.</summary>
    float cutoff;

    /// <summary>Whether the picture is being covered or comes back.</summary>
    public enum TransitionState { In, Out }

    public TransitionEffect StartEffect { get; set; } = new();
    public TransitionEffect EndEffect { get; set; } = new();

    /// <summary>Shows the whole picture.</summary>
    public void Reset() => Show(new(), 0);

    /// <param name="progress">From 0 to 1.</param>
    public void UpdateTransition(TransitionState state, float progress)
    {
        var shown = state == TransitionState.In ? StartEffect : EndEffect;
        float value = shown.Curve?.At(progress) ?? progress;
        Show(shown, Math.Clamp(state == TransitionState.In ? value : 1 - value, 0, 1));
    }

    protected override void Draw(Drawing drawing)
    {
        if (cutoff == 0) return;
        (effect.Mask ?? NoMask).Apply(drawing.Paint, drawing.Bounds);
        using var mask = drawing.Paint.Shader ?? SKShader.CreateColor(drawing.Paint.Color);
        SKColor color = Color;
        material.Uniforms["color"] = new[] { color.Red / 255f, color.Green / 255f, color.Blue / 255f, 1 };
        material.Uniforms["cutoff"] = cutoff;
        material.Uniforms["fade"] = effect.ShouldFade ? cutoff : 1;
        material.Uniforms["distort"] = effect.ShouldDistort ? 1f : 0;
        material.Children["mask"] = mask;
        using var shader = material.Build();
        (drawing.Paint.Color, drawing.Paint.Shader) = (SKColors.White, shader);
        drawing.Canvas.DrawRect(drawing.Bounds, drawing.Paint);
        drawing.Paint.Shader = null;
    }

    protected override void Removed() => material.Dispose();

    void Show(TransitionEffect shown, float covered)
    {
        effect = shown;
        Change(ref cutoff, covered);
    }
}

/// <summary>The way in which the picture is covered or comes back.</summary>
[Authored]
public sealed class TransitionEffect
{
    /// <summary>Says which parts are covered first; all at once without it.</summary>
    public Fill? Mask { get; set; }

    /// <summary>How much is covered over the time; evenly without it.</summary>
    public Curve? Curve { get; set; }

    /// <summary>The edge of the mask swims.</summary>
    public bool ShouldDistort { get; set; }

    /// <summary>What is covered can be seen through at first.</summary>
    public bool ShouldFade { get; set; }
}
