using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The portrait of a hero with its HP, and with how long the player has to wait for it.</summary>
public abstract class HeroIcon : InterfaceComponent
{
    /// <summary>The cover of the portrait shrinks in steps that can be seen.</summary>
    const float Steps = 72;

    [Child] readonly Image heroFrame = null!;
    [Child] readonly Image heroIconImage = null!;
    [Child] readonly Image cooldownSwipeImage = null!;
    [Child] readonly Image hpFillImage = null!;
    [Child] readonly Label hpText = null!;
    [Child] readonly SceneObject deadCrossObject = null!;
    uint shownHero;
    (uint Hp, uint Maximum) shownHp;

    /// <summary>One for each <see cref="ModelType"/>.</summary>
    public List<Sprite> FrameSprites { get; set; } = [];

    /// <summary>Writes the full HP beside the present ones. Small portraits have no room for both.</summary>
    public bool ShowsMaximum { get; set; } = true;

    /// <summary>Shows a hero, or nothing at all without one.</summary>
    public virtual void UpdatePerFrame(GameState state, float percent)
    {
        var hero = Choose(state);
        Object.ActiveSelf = hero != null;
        if (hero == null) return;
        cooldownSwipeImage.FillAmount = MathF.Ceiling(WaitFor(hero, state, percent) * Steps) / Steps;
        deadCrossObject.ActiveSelf = hero.Hp.CurrentHP == 0 && !state.Logic.HasSeveralPlayers;
        if (shownHero != hero.Id) ShowHero(hero);
        if (shownHp != (hero.Hp.CurrentHP, hero.Stats.MaxHP)) ShowHp(hero.Hp.CurrentHP, hero.Stats.MaxHP);
    }

    protected abstract HeroState? Choose(GameState state);

    /// <summary>How much of the wait for the hero is left, from 1 to 0. Among several players a fallen one comes back by itself.</summary>
    protected virtual float WaitFor(HeroState hero, GameState state, float percent) =>
        state.Logic.HasSeveralPlayers && hero.Running is HeroContinueState { IsPaused: false } fallen
            ? Left(state.Tag - fallen.StartStep - fallen.PausedSteps, state.Logic.GameData.CoopContinueSteps, percent) : 0;

    protected static float Left(uint steps, uint all, float percent) => all == 0 ? 0 : Math.Clamp(1 - (steps + percent) / all, 0, 1);

    void ShowHero(HeroState hero)
    {
        shownHero = hero.Id;
        heroIconImage.Sprite = Portraits.Find(hero);
        heroFrame.Sprite = FrameSprites[(int)hero.Entity.ModelType];
    }

    void ShowHp(uint hp, uint maximum)
    {
        shownHp = (hp, maximum);
        hpText.Text = ShowsMaximum ? $"{hp}/{maximum}" : $"{hp}";
        hpFillImage.FillAmount = (float)hp / maximum;
    }
}
