using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// A small portrait. For a player alone it shows one of the heroes that wait, and sends it in when it is pressed; among several
/// players it shows the hero of another one.
/// </summary>
public sealed class BattleHeroIconHandler : HeroIcon
{
    [Child] readonly Animator healParticles = null!;
    int previousSelectedHeroIndex;
    uint pulsedStep;

    /// <summary>
    /// The place of the shown hero among the player's. It is another one after a change, so that no hero is shown twice.
    /// </summary>
    [NotAuthored]
    public int HeroIndex
    {
        get => Get<BattleInputButton>()!.ButtonIndex;
        set => Get<BattleInputButton>()!.ButtonIndex = value;
    }

    /// <summary>Whether the shown hero has rested long enough.</summary>
    public bool IsSelectable { get; private set; }

    /// <summary>The hero that it shows; 0 before the battle.</summary>
    public uint HeroId { get; private set; }

    /// <param name="selected">The place of the hero on the field.</param>
    internal void Init(int index, int selected) => (HeroIndex, previousSelectedHeroIndex) = (index, selected);

    public override void UpdatePerFrame(GameState state, float percent)
    {
        base.UpdatePerFrame(state, percent);
        if (Running && state.Find<HeroState>(HeroId) is { } hero) ShowHealing(hero, state);
    }

    /// <summary>Sends the shown hero in, if the player may change now.</summary>
    public void OnOtherHeroClicked()
    {
        if (ClientManager.Instance is not { GameLogic.HasSeveralPlayers: false } client) return;
        if (!client.RequestHeroSwitch(HeroId) || !IsSelectable) return;
        BattleInputManager.Instance?.Announce(ConstEvents.BattleInputManager_CharacterSwitches,
            BattleUIType.CharacterSwitches, this, true, HeroIndex);
    }

    protected override HeroState? Choose(GameState state)
    {
        uint player = ClientManager.Instance!.PlayerId;
        HeroId = state.Logic.HasSeveralPlayers ? HeroOfMate(state, player) : HeroOnBench(state.Find<PlayerState>(player)!);
        return state.Find<HeroState>(HeroId);
    }

    protected override HeroWait WaitFor(HeroState hero, GameState state)
    {
        if (state.Logic.HasSeveralPlayers || hero.Running is not HeroBenchState bench) return base.WaitFor(hero, state);
        IsSelectable = bench.SwitchCooldownOver(state);
        return IsSelectable ? default : new(state.Tag - bench.StartStep, bench.SwitchCooldown);
    }

    uint HeroOnBench(PlayerState player)
    {
        if (HeroIndex >= player.HeroIds.Count) return 0;
        if (HeroIndex == player.SelectedHeroIndex) HeroIndex = previousSelectedHeroIndex;
        else previousSelectedHeroIndex = player.SelectedHeroIndex;
        return player.HeroIds[HeroIndex];
    }

    uint HeroOfMate(GameState state, uint self)
    {
        int place = 0;
        foreach (var player in state.Logic.Players)
            if (player.Id != self && ++place == HeroIndex) return player.HeroIds.FirstOrDefault();
        return 0;
    }

    /// <summary>A hero that recovers on the bench shows each heal.</summary>
    void ShowHealing(HeroState hero, GameState state)
    {
        bool heals = hero is { Running: HeroBenchState bench, Hp.CurrentHP: > 0 and var hp } && hp < bench.HealCap;
        healParticles.Object.ActiveSelf = heals;
        if (!heals || pulsedStep == state.Tag) return;
        if ((state.Tag - hero.Running!.StartStep) % hero.Entity.Model.BenchHealIntervalSteps != 0) return;
        pulsedStep = state.Tag;
        healParticles.Play("SwipeBegin", time: 0);
    }
}
