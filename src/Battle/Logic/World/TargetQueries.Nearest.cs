namespace KelGameLogic;

public static partial class TargetQueries
{
    /// <summary>The unit that began the step nearest to the point; of equally near ones the first.</summary>
    /// <param name="eligible">Others don't count.</param>
    public static UnitEntity? Nearest(
        GameState state, ReadOnlySpan<UnitEntity> units, FVector point, ReadOnlySpan<UnitEntity> eligible)
    {
        UnitEntity? nearest = null;
        var least = FInt.Zero;
        foreach (var unit in units)
        {
            if (state.Find(unit.Id) is not { } found || !eligible.Contains(unit)) continue;
            var distance = FVector.SqrDistance(found.Position.Start, point);
            if (nearest != null && distance >= least) continue;
            nearest = unit;
            least = distance;
        }
        return nearest;
    }
}
