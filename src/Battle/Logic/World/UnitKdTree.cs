namespace KelGameLogic;

/// <summary>Finds units and obstacle edges by place.</summary>
public sealed class UnitKdTree
{
    public void Rebuild(GameState state) { }
}
