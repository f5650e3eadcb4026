using System.Numerics;

namespace Vorsk.Client;

/// <summary>A card of a carousel. In front it shows all that it has, elsewhere its name and a small picture.</summary>
[Needs(typeof(Button))]
public class CarousellCard : InterfaceComponent
{
    const float WordsMargin = 30, WordsIndent = 48;

    /// <summary>How near to the front the card is when it begins to show all that it has, and when it does so wholly.</summary>
    const float FrontBegins = 0.5f, FrontIsWhole = 0.8f;

    [Child] readonly CanvasGroup front = null!;
    [Child] readonly SceneObject side = null!;
    [Child("Side/Words")] readonly RectTransform words = null!;
    [Child("Side/Window/Picture")] readonly RectTransform picture = null!;

    /// <summary>Has the pictures taken that the card will show, in front and elsewhere.</summary>
    /// <returns>Whether all are there.</returns>
    internal bool Prepare(CarousellPlace inFront)
    {
        var images = new List<Image>();
        front.Object.GetAll(images, inactive: true);
        return images.TrueForAll(image => image.Prepare(inFront.Rect.Size - Rect.Size)) && picture.Get<Image>()!.Prepare();
    }

    /// <summary>Stands the card between two places.</summary>
    /// <param name="share">How far it is on its way, from 0 to 1.</param>
    /// <param name="inFront">How much it is the front card.</param>
    internal void Place(CarousellPlace from, CarousellPlace to, float share, float inFront)
    {
        (Rect.AnchorMin, Rect.AnchorMax) = (new(0.5f), new(0.5f));
        Rect.AnchoredPosition = Vector2.Lerp(from.Rect.AnchoredPosition, to.Rect.AnchoredPosition, share);
        Rect.SizeDelta = Vector2.Lerp(from.Rect.SizeDelta, to.Rect.SizeDelta, share);

        float at = float.Lerp(from.WordsAt, to.WordsAt, share);
        words.Pivot = new(0, 1 - at);
        (words.AnchorMin, words.AnchorMax) = (new(0, 1 - at), new(1, 1 - at));
        words.AnchoredPosition = new(WordsIndent, WordsMargin * (2 * at - 1));
        picture.Shift = new(0, float.Lerp(from.PictureUp, to.PictureUp, share));

        // What it has in front comes and goes over the rest, never on two cards at once: large pictures take long to draw.
        float shown = Math.Clamp((inFront - FrontBegins) / (FrontIsWhole - FrontBegins), 0, 1);
        front.Alpha = shown;
        front.Object.ActiveSelf = shown > 0;
        side.ActiveSelf = shown < 1;
    }
}
