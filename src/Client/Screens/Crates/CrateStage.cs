namespace Vorsk.Client;

/// <summary>A crate on a stage: it leaps in and rattles until it is pressed, then it opens.</summary>
public sealed class CrateStage : InterfaceComponent
{
    static readonly Key[] OpeningKeys = [Key.Space, Key.Enter, Key.Escape];
    static readonly Color Rim = Color.Parse("#F2B544");

    /// <summary>Degrees by which it is turned aside, so that one sees how deep it is.</summary>
    const float Aside = 10;

    [Child] readonly HeroStage stage = null!;
    [Child] readonly Label title = null!;
    [Child] readonly Label place = null!;
    bool isOpen;

    /// <param name="crate">The product's id, by which its model is called.</param>
    /// <param name="words">What it is called, and which of several it is.</param>
    public void Show(long crate, (string Title, string Place) words)
    {
        (title.Text, place.Text) = words;
        stage[1].FaceFront();
        stage[1].Turn(Aside);
        stage[1].Show($"crate_{crate}", Rim, "leap");
        AudioManager.Instance.PlayUIEffect(UIAudioCollection.CHEST_FLY_TO_SCREEN);
    }

    public void Open()
    {
        if (isOpen || stage[1].Model is not { } crate) return;
        isOpen = true;
        crate.ModelNode.Get<Animator>()!.Play("open", 0, 0);
        Get<Animator>()!.Play("Open");
        AudioManager.Instance.PlayUIEffect(UIAudioCollection.CHEST_OPEN);
    }

    protected override void Update()
    {
        if (Array.Exists(OpeningKeys, Interface.Input.KeyDown)) Open();
    }
}
