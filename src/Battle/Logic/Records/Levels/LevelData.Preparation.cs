namespace KelGameLogic;

/// <summary>What follows from the stored members. It is made once, before the first battle in the level.</summary>
public sealed partial class LevelData
{
    /// <summary>Sets a level's nodes apart from those of other tables.</summary>
    const uint NodePhase = 200;

    readonly Dictionary<uint, int> creepsByGroup = [];
    readonly Dictionary<uint, int> creepsById = [];
    readonly Lock gate = new();
    bool prepared;

    public BattleMap Map { get; private set; } = new(FVector.Zero);

    public void Prepare()
    {
        lock (gate)
        {
            if (prepared) return;
            Map = new BattleMap(new FVector(MapWidth, MapHeight));
            foreach (var node in Nodes.Values)
            {
                node.Prepare(NodePhase, this);
                node.BindLevel(this);
            }
            prepared = true;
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
