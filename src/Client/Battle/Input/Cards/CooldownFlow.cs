using System.Collections;

namespace Vorsk.Client;

/// <summary>Counts a time down and tells in every frame what is left.</summary>
public sealed class CooldownFlow : Flow
{
    readonly Action<StCooldownData>? updateCooldown;
    StCooldownData timeLeft;

    public CooldownFlow(StCooldownData cooldown, Action<StCooldownData>? updateCooldown)
    {
        Cooldown = timeLeft = cooldown;
        this.updateCooldown = updateCooldown;
    }

    public StCooldownData Cooldown { get; }
    public StCooldownData TimeLeft => timeLeft;

    protected override IEnumerator Main()
    {
        while (timeLeft.TotalSeconds > 0)
        {
            timeLeft.Deduct(Time.Delta);
            updateCooldown?.Invoke(timeLeft);
            yield return null;
        }
    }
}
