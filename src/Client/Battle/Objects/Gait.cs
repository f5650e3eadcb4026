namespace Vorsk.Client;

/// <summary>Lets a figure stand or run as its unit does, whoever moves it, in steps that fit its speed.</summary>
sealed class Gait(UnitController unit, MovePlayer player)
{
    /// <summary>Units in a second at which the steps of a common figure fit its pace.</summary>
    const float PaceOfRun = 4.7f;

    /// <summary>A standing figure begins to run above the first speed, and a running one stands again below the other.</summary>
    const float Start = 0.9f, Stop = 0.4f;

    const float SettleSeconds = 0.06f;

    float speed, change;
    bool isRunning;
    BattleEffect? dust;

    public void Begin()
    {
        (speed, change) = (0, 0);
        End();
    }

    /// <param name="present">Units in a second.</param>
    public void Show(float present, Move? run, Move? stand, BattleEffects effects)
    {
        speed = Smooth.Damp(speed, present, ref change, SettleSeconds, Time.Delta);
        if (isRunning ? speed < Stop : speed < Start)
        {
            End();
            player.Run(stand);
            return;
        }
        if (!isRunning) dust = effects.Follow(unit.Look.Steps, unit.Transform, unit.BodyScale)?.Hold();
        isRunning = true;
        float pace = speed / (PaceOfRun * unit.BodyScale);
        // Who is fast leaves more behind.
        dust?.SetStrength(pace);
        player.Run(run, pace);
    }

    /// <summary>The unit does something else than to stand or run.</summary>
    public void End()
    {
        isRunning = false;
        dust?.End();
        dust = null;
    }
}
