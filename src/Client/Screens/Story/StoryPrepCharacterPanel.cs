namespace Vorsk.Client;

/// <summary>Tells which place of the team a panel of the preparation stands for.</summary>
public sealed class StoryPrepCharacterPanel : Component
{
    public int CharacterSlot { get; set; }
}
