using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Keeps the buttons of a HUD layout in line with the hero on the field: one card for each skill, one for the dodge, and the
/// attack button. Those whose action changes turn over.
/// </summary>
public sealed class ActionCards : InterfaceComponent, IBattleView
{
    /// <summary>Seconds in which the old cards turn away, and again in which the new ones come.</summary>
    const float TurnSeconds = 0.09f;
    const float LowHealth = 0.2f;

    readonly List<CardPlace> places = [];
    bool isTurning;

    /// <summary>The places of the skill cards, by button index; the last one is for the ultimate.</summary>
    public List<SceneObject> SkillCardContainers { get; set; } = [];

    /// <summary>Upright the player has no buttons for these.</summary>
    public SceneObject? DodgeParent { get; set; }
    public SceneObject? AutoAttackParent { get; set; }

    /// <summary>Shown while the hero is nearly down.</summary>
    public SceneObject? LowHpBorder { get; set; }

    /// <summary>Around what waits for the end of the present action: a skill's card, or the icon of the next hero.</summary>
    public QueueFrame? QueueFrame { get; set; }

    protected override void Created()
    {
        for (int i = 0; i < SkillCardContainers.Count; i++) places.Add(new(SkillCardContainers[i], ButtonType.SKILL, i));
        if (DodgeParent != null) places.Add(new(DodgeParent, ButtonType.DODGE, -1));
        if (AutoAttackParent != null) places.Add(new(AutoAttackParent, ButtonType.ATTACK, -1));
    }

    protected override void Deactivated()
    {
        Object.StopTweens();
        isTurning = false;
        foreach (var place in places) place.Clear();
        // A change that was under way is over.
        Turn(1);
    }

    void IBattleView.OnFrame(GameState state, float fraction)
    {
        if (!Running || state.OwnPlayer() is not { } player) return;
        if (player.SelectedHero(state) is not { } hero) return;
        if (!isTurning) Match(hero);
        foreach (var place in places) place.Update(hero, state, fraction);
        LowHpBorder?.ActiveSelf = !hero.IsDead && hero.Hp.CurrentHP <= hero.Stats.MaxHP * LowHealth;
        QueueFrame?.Follow(player, hero, places);
    }

    void Match(HeroState hero)
    {
        bool matches = true, isFirst = true;
        foreach (var place in places)
        {
            place.IsChanging = place.ShownAction != ActionOf(hero, place);
            matches &= !place.IsChanging;
            isFirst &= place.IsEmpty;
        }
        if (matches) return;
        if (isFirst)
        {
            Renew(hero);
            return;
        }
        isTurning = true;
        Object.Tween(1, 0, TurnSeconds, Turn).OnDone(() =>
        {
            if (ClientManager.Instance?.CurrentSelectedHeroState is { } present) Renew(present);
            Object.Tween(0, 1, TurnSeconds, Turn).OnDone(() => isTurning = false);
        });
    }

    void Renew(HeroState hero)
    {
        foreach (var place in places)
            if (place.IsChanging && ActionOf(hero, place) is var action && action != place.ShownAction) place.Put(hero, action);
    }

    void Turn(float breadth)
    {
        foreach (var place in places)
            if (place.IsChanging) place.Turn(breadth);
    }

    /// <summary>0 for none. The attack button serves all attacks.</summary>
    static uint ActionOf(HeroState hero, CardPlace place) => place.Type switch
    {
        ButtonType.SKILL => place.Index < hero.Skills.Count ? hero.Skills[place.Index].ActionID : 0,
        ButtonType.DODGE => hero.DodgeActionId,
        _ => hero.AutoAttack == null ? 0 : uint.MaxValue,
    };
}
