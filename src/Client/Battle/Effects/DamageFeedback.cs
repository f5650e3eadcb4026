using System.Numerics;

namespace Vorsk.Client;

/// <summary>A number or word that pops up over somebody, rises and fades.</summary>
public sealed class DamageFeedback : PoolObject
{
    /// <summary>The breadth of a letter and the height of a line, as shares of the size.</summary>
    const float LetterWidth = 0.58f, LineHeight = 0.78f;

    /// <summary>The last share of its life in which it fades.</summary>
    const float Fading = 0.35f;

    BattleDamageFeedbackManager home = null!;
    DamageObject style = null!;
    SpriteText text = null!;
    Vector3 rise;
    float age;

    /// <summary>Where it begins.</summary>
    internal Vector3 Start { get; private set; }

    /// <summary>Its width and height.</summary>
    internal Vector2 Extent { get; private set; }
    /// <summary>Others may cover it.</summary>
    internal bool IsPale => age > style.LifeTime * (1 - Fading / 2);

    internal void Prepare(DamageObject look, string shown, float scale)
    {
        (style, text) = (look, Get<SpriteText>()!);
        (text.Text, text.Size, text.Nearer) = (shown, look.Size * scale, 2.5f);
        Extent = new Vector2(text.Text.Length * LetterWidth, LineHeight) * text.Size;
    }

    internal void Begin(BattleDamageFeedbackManager manager, Vector3 place, Vector3 up, int order)
    {
        (home, Start, rise, age, text.Order) = (manager, place, up * style.Rise, 0, order);
        Pose();
    }

    protected override void Update()
    {
        if (home.IsPaused) return;
        age += Time.Delta;
        if (age < style.LifeTime) Pose();
        else home.TakeBack(this);
    }

    void Pose()
    {
        float life = age / style.LifeTime, arrived = Math.Min(age / style.PopTime, 1);
        Transform.LocalPosition = Start + rise * Ease.OutCubic.At(life);
        Transform.LocalScale = new(float.Lerp(style.PopScale, 1, Ease.OutBack.At(arrived)));
        text.Color = style.Color.Faded(Math.Min((1 - life) / Fading, 1));
    }
}
