namespace Vorsk.Client;

/// <summary>
/// Gives everything below it sounds by what they are for. Whatever is pressed there is heard, if that has no other sound.
/// </summary>
public sealed class UIButtonSoundEffectParent : InterfaceComponent
{
    UISoundType? press;

    public UIButtonSoundsObject? ButtonSoundsReference { get; set; }

    public void PlaySoundEffect(UISoundType kind)
    {
        press = null;
        if (ButtonSoundsReference?[kind] is { } clip) AudioManager.Instance.PlayEffect(clip);
        else Log.Warning($"{kind} enum value of UIButtonSoundEffect has not been assigned a sound clip!!");
    }

    protected override void Started()
    {
        if (ButtonSoundsReference is null)
            Log.Warning($"UIButtonSoundEffectParent.cs on {Object.Name} has no buttonSoundsReference attached!");
    }

    protected override void Activated() => Interface.Gate.Allowed += Hear;

    protected override void Deactivated()
    {
        Interface.Gate.Allowed -= Hear;
        PlayPress();
    }

    protected override void LateUpdate() => PlayPress();

    /// <summary>By now the press has done what it does, or closes all that lies here.</summary>
    void PlayPress()
    {
        if (press is { } kind) PlaySoundEffect(kind);
    }

    void Hear(Control control)
    {
        if (control.GetInParents<UIButtonSoundEffectParent>() != this) return;
        press = control switch
        {
            Toggle { Group: not null } => UISoundType.Common_Tabs,
            Toggle => UISoundType.Common_Selection,
            Button => UISoundType.DEFAULT_SOUND,
            _ => null,
        };
    }
}

/// <summary>Gives a button a sound of its own.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class UIButtonSoundEffectChild : Component
{
    public UISoundType ButtonSoundType { get; set; }

    /// <summary>The nearest one above if not set.</summary>
    public UIButtonSoundEffectParent? UiSoundParent { get; set; }

    protected override void Started()
    {
        UiSoundParent ??= Object.GetInParents<UIButtonSoundEffectParent>();
        if (UiSoundParent is null) Log.Error("Failed to play sound effect because uiSoundParent cannot be found!");
        else if (Get<Button>() is { } button) button.Clicked += () => UiSoundParent.PlaySoundEffect(ButtonSoundType);
    }
}

/// <summary>Up to three sounds that clips and events of a template can play.</summary>
public sealed class PlaySoundEffect : Component
{
    public UISoundType SoundType1 { get; set; }
    public UISoundType SoundType2 { get; set; }
    public UISoundType SoundType3 { get; set; }

    /// <summary>The nearest one above if not set.</summary>
    public UIButtonSoundEffectParent? UiSoundParent { get; set; }

    public void PlaySound1() => Play(SoundType1);
    public void PlaySound2() => Play(SoundType2);
    public void PlaySound3() => Play(SoundType3);

    void Play(UISoundType kind)
    {
        UiSoundParent ??= Object.GetInParents<UIButtonSoundEffectParent>();
        if (UiSoundParent is null) Log.Error("Failed to play sound effect because uiSoundParent cannot be found!");
        else UiSoundParent.PlaySoundEffect(kind);
    }
}
