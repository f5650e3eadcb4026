using KelGameLogic;

namespace Vorsk.Client;

/// <summary>A time in steps, of which some have passed.</summary>
public readonly record struct HeroWait(uint Passed, uint All)
{
    /// <summary>Until a fallen hero comes back by itself, as it does among several players.</summary>
    public static HeroWait For(HeroContinueState fallen, GameState state) =>
        new(state.Tag - fallen.StartStep - fallen.PausedSteps, state.Logic.GameData.CoopContinueSteps);

    public uint Left => All - Math.Min(Passed, All);

    /// <summary>The whole seconds that are left, as players read them.</summary>
    public long Seconds => (long)MathF.Ceiling(Left * ClientManager.TimeStepDuration);

    /// <summary>How much is left, from 1 to 0.</summary>
    public float Share(float percent) => All == 0 ? 0 : Math.Clamp(1 - (Passed + percent) / All, 0, 1);
}
