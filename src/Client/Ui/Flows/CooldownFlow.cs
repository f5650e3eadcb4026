using System.Collections;

namespace Vorsk.Client;

/// <summary>Counts a time down and tells in each frame what is left of it.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class CooldownFlow(StCooldownData cooldown, Action<StCooldownData>? delegateFunc = null) : Flow
{
    public StCooldownData Cooldown { get; } = cooldown;
    public StCooldownData TimeLeft { get; private set; } = cooldown;

    protected override IEnumerator Main()
    {
        while (TimeLeft.TotalSeconds > 0)
        {
            var left = TimeLeft;
            left.Deduct(Time.Delta);
            delegateFunc?.Invoke(TimeLeft = left);
            yield return null;
        }
    }
}
