using KelGameLogic;

namespace Vorsk.Client;

/// <summary>What somebody says, with his name. It comes in on his side and leaves when another one speaks.</summary>
[Needs(typeof(CanvasGroup))]
public sealed class SpeechPanel : InterfaceComponent
{
    const float Far = 1400, InSeconds = 0.32f, OutSeconds = 0.2f;

    [Child] readonly Label speaker = null!;
    [Child] readonly Label talk = null!;
    [Child] readonly SceneObject nameTag = null!;
    [Child] readonly SceneObject leftTip = null!;
    [Child] readonly SceneObject rightTip = null!;

    /// <summary>The player has read it.</summary>
    public void OnPress() => GetInParents<DialogueController>()!.Next();

    public void Show(string name, string text)
    {
        (speaker.Text, talk.Text) = (name, text);
        nameTag.ActiveSelf = name.Length > 0;
    }

    public void SlideIn(OneDialogue line)
    {
        bool isLeft = line.DialoguePosition == DialoguePosition.Left, hasFigure = line.BundleName.Length > 0;
        (leftTip.ActiveSelf, rightTip.ActiveSelf) = (hasFigure && isLeft, hasFigure && !isLeft);
        if (PlateOf(line) is { } plate) nameTag.Get<Image>()!.Sprite = plate;
        float from = isLeft ? -Far : Far;
        Object.Tween(from, 0, InSeconds, x => Rect.Shift = new(x, 0)).With(Ease.OutCubic);
    }

    public void SlideOut() => Get<CanvasGroup>()!.FadeTo(0, OutSeconds).OnDone(Object.Destroy);

    /// <summary>Heroes are known by the colour of their class, foes by plum; null for all others.</summary>
    static Sprite? PlateOf(OneDialogue line) => line.ModelType switch
    {
        DialogueModelType.Hero when ClientMstDataManager.Instance.GetData<HeroMstData>(line.ModelID) is { } hero =>
            ClassSprites.Find("speech-name", hero.ModelType),
        DialogueModelType.Enemy => Interface.Current.Sprites.Find("speech-name-foe"),
        _ => null,
    };
}
