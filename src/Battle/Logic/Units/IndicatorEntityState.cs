namespace KelGameLogic;

public sealed partial class IndicatorEntityState : EntityState
{
    /// <summary>Steps since the mark appeared.</summary>
    public uint Age { get; private set; }

    partial void OnCopied(IndicatorEntityState from) => Age++;

    public void Init(IndicatorEntity indicator) => Init(indicator, indicator.Position, indicator.Direction);
}
