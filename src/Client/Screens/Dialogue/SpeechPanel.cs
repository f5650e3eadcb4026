namespace Vorsk.Client;

/// <summary>What somebody says, with his name. It comes in on his side and leaves when another one speaks.</summary>
[Needs(typeof(CanvasGroup))]
public sealed class SpeechPanel : InterfaceComponent
{
    const float Far = 1400, InSeconds = 0.32f, OutSeconds = 0.2f;

    [Child] readonly Label speaker = null!;
    [Child] readonly Label talk = null!;
    [Child] readonly SceneObject nameTag = null!;
    [Child] readonly Button next = null!;
    [Child] readonly SceneObject leftTip = null!;
    [Child] readonly SceneObject rightTip = null!;

    /// <summary>The player has read it.</summary>
    public event Action? Pressed;

    public void Show(string name, string text)
    {
        (speaker.Text, talk.Text) = (name, text);
        nameTag.ActiveSelf = name.Length > 0;
    }

    public void SlideIn(DialoguePosition side, bool hasFigure)
    {
        leftTip.ActiveSelf = hasFigure && side == DialoguePosition.Left;
        rightTip.ActiveSelf = hasFigure && side == DialoguePosition.Right;
        float from = side == DialoguePosition.Left ? -Far : Far;
        Object.Tween(from, 0, InSeconds, x => Rect.Shift = new(x, 0)).With(Ease.OutCubic);
    }

    public void SlideOut() => Get<CanvasGroup>()!.FadeTo(0, OutSeconds).OnDone(Object.Destroy);

    protected override void Created()
    {
        next.Clicked += () => Pressed?.Invoke();
        Get<Button>()?.Clicked += () => Pressed?.Invoke();
    }
}
