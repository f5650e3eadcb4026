using System.Numerics;

namespace Vorsk.Client;

/// <summary>Moves a piece of interface.</summary>
public sealed class UIMoveFlow(RectTransform uiTrans, Vector2 startPos, Vector2 endPos, float length, Curve? curve = null)
    : TweenFlow(length, curve)
{
    protected override void Show(float progress) => uiTrans.AnchoredPosition = GameUtilities.RTSLerp(startPos, endPos, progress);
    protected override void ShowEnd() => uiTrans.AnchoredPosition = endPos;
}

/// <summary>Scales a piece of interface. It stays as large as the last frame before the end showed it.</summary>
public sealed class UIScaleFlow(RectTransform uiTrans, Vector2 startScale, Vector2 scaleOffset, float length, Curve? curve = null)
    : TweenFlow(length, curve)
{
    protected override void Show(float progress) =>
        uiTrans.LocalScale = new(GameUtilities.RTSLerp(startScale, scaleOffset, progress), 0);

    protected override void ShowEnd() { }
}

/// <summary>Changes the colour of an image.</summary>
public sealed class UIColorFlow(Image image, Color starColor, Color endColor, float length, Curve? curve = null)
    : TweenFlow(length, curve)
{
    protected override void Show(float progress) => image.Color = GameUtilities.RTSLerp(starColor, endColor, progress);
    protected override void ShowEnd() => image.Color = endColor;
}

/// <summary>Fades everything in a group.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class UIAlphaFlow(CanvasGroup uiCanvasGroup, float startAlpha, float endAlpha, float length, Curve? curve = null)
    : TweenFlow(length, curve)
{
    protected override void Show(float progress) => uiCanvasGroup.Alpha = GameUtilities.RTSLerp(startAlpha, endAlpha, progress);
    protected override void ShowEnd() => uiCanvasGroup.Alpha = endAlpha;
}
