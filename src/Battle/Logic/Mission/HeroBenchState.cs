namespace KelGameLogic;

/// <summary>A hero that waits while another one of its player fights. It stays beside that one and recovers a little.</summary>
public sealed partial class HeroBenchState : EntityStateInstance<HeroEntity>
{
    /// <summary>Steps before the hero may come in again.</summary>
    [Dump("SwitchCooldownInTag")] public uint SwitchCooldown { get; private set; }

    /// <summary>The HP up to which the hero recovers here; 0 until the first heal.</summary>
    [Dump("healCap")] public uint HealCap { get; private set; }

    [Dump("hpWhenSwitchOut")] uint hpAtStart;

    public HeroBenchState() => Type = ObjectStateType.UNSELECTED;

    public void Init(uint startStep, HeroEntity hero, bool withCooldown)
    {
        Init(startStep, hero);
        if (withCooldown) SwitchCooldown = hero.Model.SwitchCooldownSteps;
        hpAtStart = hero.Model.GetMaxHp(hero.Growth);
    }

    /// <summary>Whether the hero may come in again.</summary>
    public bool SwitchCooldownOver(GameState state) => StartStep + SwitchCooldown < state.Tag + 1;

    public override StateInstance? Next(GameState state)
    {
        var hero = state.Find<HeroState>(Owner.Id)!;
        if (state.Tag == StartStep) hpAtStart = hero.Hp.CurrentHP;
        else if ((state.Tag - StartStep) % Owner.Model.BenchHealIntervalSteps == 0 && hero.Hp.CurrentHP > 0) Recover(hero);

        var player = state.Find<PlayerState>(Owner.PlayerId)!;
        if (player.SelectedHeroId == Owner.Id) return Owner.CreateDefaultState(state);
        if (player.SelectedHero(state) is { } fighting) hero.MoveTo(fighting.Position.Start);
        return this;
    }

    void Recover(HeroState hero)
    {
        uint max = hero.Stats.MaxHP, hp = hero.Hp.CurrentHP;
        HealCap = Math.Min(max, hpAtStart + (Owner.Model.BenchHealCap * max).ToUInt());
        if (hp < HealCap) hero.Heal(Math.Min(HealCap - hp, (Owner.Model.BenchHealShare * max).ToUInt()));
    }
}
