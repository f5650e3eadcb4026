namespace Vorsk.Client;

public static class UISounds
{
    /// <summary>Plays a sound of the interface by what it is for.</summary>
    public static void Play(this Component place, UISoundType kind) =>
        place.GetInParents<UIButtonSoundEffectParent>()?.PlaySoundEffect(kind);
}
