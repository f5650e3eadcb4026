namespace Vorsk.Client;

/// <summary>
/// Tells others when the clip of its object begins and ends. The clip's events call it, and so does a button that skips it.
/// </summary>
public sealed class AnimationNotifier : Component
{
    public event Action<AnimationNotifier>? AnimationStartCallback, AnimationFinishCallback;

    /// <summary>Whether the player didn't want to see the end.</summary>
    public bool IsSkip { get; private set; }

    public void OnStartAnimationEvent() => AnimationStartCallback?.Invoke(this);

    public void OnFinishAnimationEvent() => AnimationFinishCallback?.Invoke(this);

    public void OnSkipAnimationEvent()
    {
        IsSkip = true;
        AnimationFinishCallback?.Invoke(this);
    }
}
