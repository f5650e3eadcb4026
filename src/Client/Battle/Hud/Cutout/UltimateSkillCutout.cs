using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The hero of an ultimate from near, with the name of the skill. It plays once and is gone.</summary>
public sealed class UltimateSkillCutout : InterfaceComponent
{
    [Child] readonly Label skillText = null!;
    [Child] readonly Image band = null!;
    [Child] readonly Image sign = null!;
    [Child] readonly Figure characterModel = null!;

    /// <summary>The move that the hero shows.</summary>
    public string UltimateAnimationState { get; set; } = "attack";

    /// <param name="ownerId">The hero in the battle.</param>
    public void Animate(ActionData skill, uint ownerId)
    {
        skillText.Text = Interface.Translate(TutorialHelper.IsUltimateSkillForTutorial()
            ? TutorialHelper.GetUltimateSkillNameKey(skill.ActionId) : skill.Name);
        sign.Sprite = IconAsset.OfSkill(skill.ActionId);
        if (Scene.Get<BattleActors>()?.FindUnit(ownerId) is not { LogicController: HeroEntity hero } actor) return;
        band.Sprite = ClassSprites.Find("band", hero.ModelType);
        characterModel.Model = actor.Figure.Model;
        characterModel.Get<Animator>()?.Play(UltimateAnimationState, time: 0);
    }

    public void OnAnimationEnd() => Object.Destroy();
}
