using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// The button of an action with charges: their number, a ring that fills until the next one, and the rest when all are used.
/// </summary>
public sealed class CooldownWithStackUIHandler : ActiveSkillUIHandler
{
    RestDisplay display = null!;
    ChargeCount count = null!;
    bool isAvailable;

    public override bool IsAvailable => isAvailable;

    protected override void Created() => (display, count) = (Get<RestDisplay>()!, GetInChildren<ChargeCount>()!);

    public override void UpdatePerFrame(ActionResource? resource, HeroState hero, GameState state, float percent)
    {
        if (resource is not StackedCooldown charges) return;
        isAvailable = CanAct(hero) && charges.StackCount > 0;
        bool hadNone = IsCoolingDown;
        IsCoolingDown = charges.StackCount == 0;
        float steps = Math.Max(0, charges.CooldownStartStep + charges.Length - (state.Tag + percent));
        float left = steps / Math.Max(charges.Length, 1);

        bool isRefilling = charges.StackCount < charges.MaxStackCount && (IsCoolingDown || charges.Data.RechargesSingly);
        count.Show(charges.StackCount, IsCoolingDown ? 0 : isRefilling ? 1 - left : 1);
        display.TurnOff(!IsCoolingDown && !isAvailable, state.Tag);
        display.Cover(IsCoolingDown ? left : 0);
        display.ShowSeconds(IsCoolingDown ? steps * ClientManager.TimeStepDuration : null);
        if (hadNone && !IsCoolingDown) display.Celebrate();
    }
}
