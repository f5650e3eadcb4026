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
        display.IsOff = IsCoolingDown ? IsDisabled : isSilenced || !isAvailable;
        if (IsCoolingDown) ShowRest(cooldown, state.Tag + percent + cooldown.Refunded, isCovered: isSilenced);
        else ShowReady();
        owesReady |= IsCoolingDown;
    }

    void ShowRest(Cooldown cooldown, float now, bool isCovered)
    {
        float steps = cooldown.CooldownStartStep + cooldown.Length - now;
        display.Cover(isCovered ? 1 : steps / Math.Max(cooldown.Length, 1));
        display.ShowSeconds(Math.Max(steps, 0) * ClientManager.TimeStepDuration);
    }

    void ShowReady()
    {
        display.Cover(0);
        display.ShowSeconds(null);
        if (!owesReady || display.IsOff) return;
        owesReady = false;
        display.Celebrate();
        BattleInputManager.Instance?.Announce(ConstEvents.BattleInputManager_SkillReady,
            BattleUIType.SkillsNormal, this, -1, false);
    }
}
