using System.Numerics;

namespace Vorsk.Client;

/// <summary>A number or word that pops up over somebody, rises and fades.</summary>
public sealed class DamageFeedback : Component
{
    BattleDamageFeedbackManager home = null!;
    DamageObject style = null!;
    SpriteText text = null!;
    Vector3 start;
    float age;

    internal void Begin(BattleDamageFeedbackManager manager, DamageObject look, string shown, Vector3 place, int order)
    {
        (home, style, start, age) = (manager, look, place, 0);
        text = Get<SpriteText>()!;
        (text.Text, text.Order, text.Size, text.Nearer) = (shown, order, look.Size, 2.5f);
        Pose();
        Object.ActiveSelf = true;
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
        Transform.LocalPosition = start + new Vector3(0, style.Rise * Ease.OutCubic.At(life), 0);
        Transform.LocalScale = new(float.Lerp(style.PopScale, 1, Ease.OutBack.At(arrived)));
        text.Color = style.Color.Faded(Math.Min((1 - life) / 0.35f, 1));
    }
}
