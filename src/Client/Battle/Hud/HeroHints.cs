using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Tells over heroes on the field what holds them up.</summary>
public sealed class HeroHints : InterfaceComponent, IBattleView
{
    const float Seconds = 1;

    readonly Dictionary<uint, BattleHintUI> hints = [];
    UnitHealthBars bars = null!;

    public Template Hint { get; set; } = null!;

    public void Begin(GameLogicFacade logic)
    {
        bars = Scene.Get<UnitHealthBars>()!;
        BattleInputManager.Instance?.HintWanted += TellOwn;
    }

    public void OnStep(GameState state)
    {
        if (state.Mission.IsLevelRunning && state.OwnHero() is { } hero && IsInterrupted(hero, state))
            Tell(hero, BattleHintType.Interrupted);
    }

    public void OnFrame(GameState state, float fraction)
    {
        foreach (var (id, hint) in hints)
            if (bars.Find(id) is { } bar) hint.Follow(bar.Transform.Position);
            else hint.HideBattleHint();
        if (!state.Mission.IsLevelRunning) return;
        foreach (var player in state.Logic.Players)
            if (state.Find<PlayerState>(player.Id)?.SelectedHero(state) is { } hero
                && EmptyCharges(hero) is not BattleHintType.None and var hint)
                Tell(hero, hint);
    }

    void TellOwn(BattleHintType hint)
    {
        if (ClientManager.Instance is { CurrentMissionState.IsLevelRunning: true, CurrentSelectedHeroState: { } hero })
            Tell(hero, hint);
    }

    void Tell(HeroState hero, BattleHintType hint)
    {
        if (!hints.TryGetValue(hero.Id, out var shown)) hints[hero.Id] = shown = Hint.Create(Object).Get<BattleHintUI>()!;
        shown.ShowBattleHint(hint, Seconds);
    }

    /// <summary>A blow has broken off what the hero did. What the player breaks off himself needs no word.</summary>
    static bool IsInterrupted(HeroState hero, GameState state)
    {
        if (!hero.IsDisabled) return false;
        foreach (ref readonly var broken in state.Events(LogicEventType.OnActionInterrupted))
            if (broken.Context.Command.OwnerId == hero.Id) return true;
        return false;
    }

    /// <summary>What an action says whose charges are used up.</summary>
    static BattleHintType EmptyCharges(HeroState hero)
    {
        foreach (var resource in hero.Resources.Values)
            if (resource is StackedCooldown { StackCount: 0, Data.EmptyChargesVisual: not BattleHintType.None } empty)
                return empty.Data.EmptyChargesVisual;
        return BattleHintType.None;
    }
}
