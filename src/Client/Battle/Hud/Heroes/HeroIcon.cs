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
    [Child] readonly NumberLabel hpText = null!;
    [Child] readonly NumberLabel respawnText = null!;
    [Child] readonly SceneObject deadCrossObject = null!;
    uint shownHero;

    /// <summary>Fills the HP bar of a hero that another player steers.</summary>
    public Sprite? MateHpSprite { get; set; }

    /// <summary>Writes the full HP beside the present ones. Small portraits have no room for both.</summary>
    public bool ShowsMaximum { get; set; } = true;

    /// <summary>The shown hero has fallen.</summary>
    public bool IsDown { get; private set; }

    /// <summary>Shows a hero, or nothing at all without one.</summary>
    public virtual void UpdatePerFrame(GameState state, float percent)
    {
        var hero = Choose(state);
        Object.ActiveSelf = hero != null;
        if (hero == null) return;
        if (shownHero != hero.Id) ShowHero(hero);
        ShowHp(hero.Hp.CurrentHP, hero.Stats.MaxHP);
        IsDown = hero.Hp.CurrentHP == 0;
        deadCrossObject.ActiveSelf = IsDown && !state.Logic.HasSeveralPlayers;
        heroFrame.Grey = heroIconImage.Grey = IsDown;
        var wait = WaitFor(hero, state);
        cooldownSwipeImage.FillAmount = MathF.Ceiling(wait.Share(percent) * Steps) / Steps;
        respawnText.Object.ActiveSelf = IsDown && wait.Left > 0;
        respawnText.Show(wait.Seconds);
    }

    protected abstract HeroState? Choose(GameState state);

    /// <summary>How long the player has to wait for the hero. Among several players a fallen one comes back by itself.</summary>
    protected virtual HeroWait WaitFor(HeroState hero, GameState state) =>
        state.Logic.HasSeveralPlayers && hero.Running is HeroContinueState { IsPaused: false } fallen
            ? HeroWait.For(fallen, state) : default;

    void ShowHero(HeroState hero)
    {
        shownHero = hero.Id;
        heroIconImage.Sprite = Portraits.Find(hero);
        heroFrame.Sprite = ClassSprites.Find("face", hero.Entity.ModelType);
        if (hero.PlayerId != ClientManager.Instance!.PlayerId) hpFillImage.Sprite = MateHpSprite;
        // The numbers of a strong hero would be wider than the bar.
        ShowHp(hero.Stats.MaxHP, hero.Stats.MaxHP);
        hpText.Transform.LocalScale = new(Math.Min(1, hpText.Rect.Width / (hpText.Wanted(Axis.X) + 2 * hpText.Outline)));
    }

    void ShowHp(uint hp, uint maximum)
    {
        hpText.Show(hp, ShowsMaximum ? maximum : null);
        hpFillImage.FillAmount = (float)hp / maximum;
    }
}
