using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The button of an action that rests after each use.</summary>
public sealed class CooldownSkillUIHandler : ActiveSkillUIHandler
{
    RestDisplay display = null!;
    bool isAvailable;

    /// <summary>It has yet to be shown that a rest is over.</summary>
    bool owesReady;

    public override bool IsAvailable => isAvailable;

    protected override void Created() => display = Get<RestDisplay>()!;

    public override void UpdatePerFrame(ActionResource? resource, HeroState hero, GameState state, float percent)
    {
        if (resource is not Cooldown cooldown) return;
        IsCoolingDown = cooldown.IsBlocking(state);
        isAvailable = CanAct(hero) && !IsCoolingDown && !cooldown.IsActionStarted;
        bool isSilenced = hero.HasStatus(StatusKind.SILENCE);
        bool isOff = IsCoolingDown ? IsDisabled : isSilenced || !isAvailable;
        uint end = cooldown.CooldownStartStep + cooldown.Length - cooldown.Refunded;
        float left = IsCoolingDown ? end - state.Tag - percent : 0;
        display.Cover(isSilenced ? 1 : left / Math.Max(cooldown.Length, 1));
        display.ShowSeconds(IsCoolingDown ? left * ClientManager.TimeStepDuration : null);
        display.TurnOff(isOff, state.Tag);
        if (IsCoolingDown) owesReady = true;
        else if (owesReady && !isOff) TellReady();
    }

    void TellReady()
    {
        owesReady = false;
        display.Celebrate();
        BattleInputManager.Instance?.Announce(ConstEvents.BattleInputManager_SkillReady,
            BattleUIType.SkillsNormal, this, -1, false);
    }
}
