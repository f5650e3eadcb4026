using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class FieldTests
{
    [Fact]
    public void NobodyAppearsInACornerThatIsCutOff()
    {
        const float room = 0.5f;
        var levels = BattleData.Load().TableOf(typeof(LevelData))!;
        foreach (uint id in levels.Ids)
        {
            var level = ClientMstDataManager.Instance.GetData<LevelData>(id)!;
            float cut = LevelObstacles.CornerOf(level);
            if (cut == 0) continue;
            float reach = (level.MapWidth + level.MapHeight).ToFloat() / 2 - cut - room * MathF.Sqrt(2);
            foreach (var creep in level.Nodes.Values.OfType<SpawnCreepNodeData>().SelectMany(wave => wave.Creeps))
            {
                var place = creep.Position.OnGround();
                Assert.True(MathF.Abs(place.X) + MathF.Abs(place.Z) < reach,
                    $"{creep.CreepId} appears at {place} in level {levels.NameOf(id)}");
            }
        }
    }
}
