namespace Vorsk.Client;

/// <summary>What the buttons of a panel of objectives do: the same as the one button of the battle's own list.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class BattleObjectiveUIPanel : Component
{
    public SoundClip? ReadyGoSoundEffect { get; set; }

    public void SetObjectiveActive()
    {
        CloseObjective();
        if (ReadyGoSoundEffect is { } sound) AudioManager.Instance.PlayEffect(sound);
    }

    public void CloseObjective() => BattleInputManager.Instance?.ObjectiveButtonDown();
}
