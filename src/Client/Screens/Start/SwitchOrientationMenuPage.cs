namespace Core.UI;

/// <summary>Asks the player to turn his device after a battle that was fought lying.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class SwitchOrientationMenuPage : GamePage
{
    /// <summary>Accompanies the page; null to leave the music as it is.</summary>
    public SoundClip? Bgm { get; set; }

    public void OnNextClicked() => FinishResults(NavigateTo.Main);

    public void FinishResults(NavigateTo nextScene) =>
        EventSystem.Instance?.Broadcast(ConstEvents.PostBattle_ResultsFinish, this, nextScene);

    /// <summary>Only its button leads on.</summary>
    public override bool Back() => true;

    protected override void Enter(object? kept)
    {
        if (Bgm is not null) AudioManager.Instance.PlayMusic(Bgm);
    }
}
