using System.Numerics;

namespace Vorsk.Client;

/// <summary>How much the player has of something. The number runs to a new one, and what has come makes the icon swell.</summary>
public sealed class PurseAmount : InterfaceComponent
{
    const float CountSeconds = 0.6f, PulseSeconds = 0.4f, Swell = 0.3f;

    [Child] readonly Label text = null!;
    [Child] readonly SceneObject icon = null!;
    Tween? counting;
    long? shown;

    /// <summary>What is heard when some of it comes, and when it is paid.</summary>
    public SoundClip? Gained { get; set; }
    public SoundClip? Paid { get; set; }

    /// <param name="rest">Stands behind the number.</param>
    public void Show(long amount, string rest = "")
    {
        long from = shown ?? amount;
        shown = amount;
        counting?.Stop();
        if (from == amount)
        {
            Write(amount);
            return;
        }
        counting = Object.Tween(0, 1, CountSeconds, share => Write(from + (long)((amount - from) * (double)share)))
            .With(Ease.OutCubic).Unscaled();
        if (amount > from) Pulse();
        if ((amount > from ? Gained : Paid) is { } sound) AudioManager.Instance.PlayEffect(sound);

        void Write(long number) => text.Text = Common.ToCommaString(number) + rest;
    }

    void Pulse()
    {
        icon.StopTweens();
        icon.Tween(0, 1, PulseSeconds,
            share => icon.Transform.LocalScale = new Vector3(1 + Swell * MathF.Sin(share * MathF.PI))).Unscaled();
    }
}
