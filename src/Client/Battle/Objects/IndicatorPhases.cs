using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The steps in which the mark of a coming blow grows, and then fills.</summary>
public readonly record struct IndicatorPhases(uint Growth, uint Fill)
{
    /// <param name="growth">Milliseconds.</param>
    /// <param name="fill">Milliseconds.</param>
    /// <param name="total">Steps until the blow lands, over which both are spread; 0 if they say that themselves.</param>
    public static IndicatorPhases Of(uint growth, uint fill, uint total)
    {
        uint first = GameLogicFacade.ToSteps(growth), second = GameLogicFacade.ToSteps(fill);
        if (total == 0 || first + second == 0) return new(first, second);
        float share = first / (float)(first + second);
        return new((uint)(total * share), (uint)(total * (second / (float)(first + second))));
    }

    /// <param name="age">Steps since the mark appeared, with the part of the present one.</param>
    /// <returns>How much of its size the mark has, and how full it is.</returns>
    public (float Grown, float Filled) At(float age)
    {
        if (age < Growth) return (age / Growth, 0);
        return (1, Fill == 0 ? 1 : Math.Min((age - Growth) / Fill, 1));
    }
}
