using System.Collections;

namespace Core.UI;

/// <summary>The emblem falls into place, and after a moment the game goes on.</summary>
public sealed class LogoMenuPage : GamePage
{
    /// <summary>Seconds.</summary>
    public float TimePerSplashScreen { get; set; } = 1;

    protected override void Enter(object? kept) => Run(Splash());

    public override bool Back() => false;

    IEnumerator Splash()
    {
        yield return Wait.Seconds(TimePerSplashScreen);
        EventSystem.Instance?.Broadcast(ConstEvents.Logo_OnSplashFinish, this);
    }
}
