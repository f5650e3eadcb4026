namespace Vorsk.Client;

/// <summary>Makes a click on its object heard.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class ButtonSoundTrigger : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent e) => AudioManager.Instance.PlayUIEffect(UIAudioCollection.GLOBAL_BUTTON);
}

/// <summary>The same for buttons that lead into a battle.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class BrawlButtonSoundTrigger : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent e) => AudioManager.Instance.PlayUIEffect(UIAudioCollection.BRAWL_BUTTON);
}
