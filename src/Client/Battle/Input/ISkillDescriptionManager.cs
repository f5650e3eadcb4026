namespace Vorsk.Client;

/// <summary>Tells the player what a skill does.</summary>
public interface ISkillDescriptionManager
{
    /// <summary>Called in every frame in which the skill's button is held.</summary>
    void ShowSkillDescription(uint actionId, int levelIndex);

    void HideSkillDescription();
}
