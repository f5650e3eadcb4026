namespace Vorsk.Client;

/// <summary>Gives everything below it sounds by what they are for.</summary>
public sealed class UIButtonSoundEffectParent : Component
{
    public UIButtonSoundsObject? ButtonSoundsReference { get; set; }

    public void PlaySoundEffect(UISoundType kind)
    {
        if (ButtonSoundsReference?[kind] is { } clip) AudioManager.Instance.PlayEffect(clip);
        else Log.Warning($"{kind} enum value of UIButtonSoundEffect has not been assigned a sound clip!!");
    }

    protected override void Started()
    {
        if (ButtonSoundsReference is null)
            Log.Warning($"UIButtonSoundEffectParent.cs on {Object.Name} has no buttonSoundsReference attached!");
    }
}

/// <summary>Makes the clicks of a button heard.</summary>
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
