namespace KelGameLogic;

/// <summary>What follows from the stored members. It is made once, before the first battle in the level.</summary>
public sealed partial class LevelData
{
    readonly Dictionary<uint, int> creepsByGroup = [];
    readonly Dictionary<uint, int> creepsById = [];
    readonly Preparation preparation = new();

    public BattleMap Map { get; private set; } = new(FVector.Zero);

    /// <summary>The ground for finding ways; none when the level has no valid one.</summary>
    public MapGrid? Grid { get; private set; }

    public void Prepare() => preparation.Run(() =>
    {
        Map = new BattleMap(new FVector(MapWidth, MapHeight));
        foreach (var node in Nodes.Values)
        {
            node.Prepare(this);
            node.BindLevel(this);
        }
        if (GridColumns > 0 && GridRows > 0 && GridCells.Length > 0) Grid = ReadGrid();
    });

    public override string ToString() => $"level {Id}";

    MapGrid? ReadGrid()
    {
        try
        {
            int[] cells = CellCodec.DecodeCells(GridCells);
            if ((long)GridColumns * GridRows != cells.Length)
                throw new InvalidDataException($"{cells.Length} cells are not {GridRows} rows of {GridColumns}");
            return new MapGrid(new MapPoint(MapOriginX, MapOriginY), MapWidth, MapHeight, GridColumns, GridRows, cells);
        }
        catch (Exception e) when (e is InvalidDataException or ArgumentException)
        {
            LogicLog.Error($"can not read the ground of level {Id}: {e.Message}");
            return null;
        }
    }

    /// <summary>How many creeps the script brings in with this group.</summary>
    public int CountCreepsOfGroup(uint groupId) => creepsByGroup.GetValueOrDefault(groupId);

    /// <summary>How many creeps of this kind the script brings in.</summary>
    public int CountCreeps(uint creepId) => creepsById.GetValueOrDefault(creepId);

    /// <summary>Counts a creep that a node of the script will bring in.</summary>
    internal void AnnounceCreep(CreepSpawnData creep)
    {
        creepsByGroup[creep.GroupId] = CountCreepsOfGroup(creep.GroupId) + 1;
        creepsById[creep.CreepId] = CountCreeps(creep.CreepId) + 1;
    }
}
