namespace Core;

/// <summary>Greets the player in his first battle.</summary>
public sealed class TutorialWelcome : CoreUIPage
{
    [Child] readonly Label words = null!;

    /// <summary>The key of the greeting.</summary>
    [NotAuthored] public string Greeting { get; set; } = "";

    public void Close() => Manager.HidePage(this);

    public override void OnShowPage() => words.Key = Greeting;
}
