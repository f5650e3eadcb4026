using System.Text.Json.Nodes;
using KelGameLogic;
using Tamrel.Network;
using Vorsk.ContentBuild.Battle;

namespace Vorsk.ContentBuild.Tests;

public sealed class BattleSourceTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("battle").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    void Write(string file, string text) => File.WriteAllText(Path.Combine(folder, file), text);

    T Build<T>(string source, string common = "{}") where T : class
    {
        Write("common.json", common);
        Write("test.json", source);
        return (T)new BattleData(BattleTable.BuildAll(folder)).Records.TableOf(typeof(T))!.Records[0];
    }

    [Fact]
    public void ShortNamesAndPlainNumbersBecomeARecord()
    {
        var action = Build<ActionData>("""
            {
              "actions": {
                "strike": {
                  "id": 7,
                  "maxRange": 2.5,
                  "resource": {
                    "type": "Cooldown",
                    "startListener": { "event": "OnActionStart, OnActionKill", "actions": ["this", "other"] }
                  },
                  "targetSelf": { "type": "Cast", "duration": 300, "endSetups": { "type": "Circle", "offset": [0, -0.5] } }
                },
                "other": { "id": 8 }
              }
            }
            """);
        var cast = Assert.IsType<CastStateData>(action.TargetSelf);
        var listener = Assert.IsType<CooldownData>(action.Resource).StartListener!;
        Assert.Equal((FInt)5 / 2, action.MaxRange);
        Assert.Equal(new FVector(FInt.Zero, -FInt.Half),
            Assert.IsType<CircleSkillSetupData>(Assert.Single(cast.EndSetups)).Offset);
        Assert.Equal([7u, 8u], listener.ActionIds);
        Assert.Equal(LogicEventType.OnActionStart | LogicEventType.OnActionKill, listener.Event);
    }

    [Fact]
    public void NodesAreLinkedByNameOrStandWhereTheyAreNeeded()
    {
        var flow = Build<AIFlowData>("""
            { "flow": { "id": 1, "entryNode": "ask", "nodes": {
              "ask": { "type": "RandomTrigger", "positiveNode": "rest", "negativeNode": { "type": "Move", "nextNode": "ask" } },
              "rest": { "type": "EmptyAction" } } } }
            """);
        var question = Assert.IsType<RandomTriggerData>(flow.EntryNode);
        Assert.IsType<EmptyActionNodeData>(flow.Nodes[question.PositiveNodeId]);
        Assert.Equal(question.Id, Assert.IsType<MoveNodeData>(flow.Nodes[question.NegativeNodeId]).NextNodeId);
    }

    [Fact]
    public void PiecesAndCurvesHoldWhatManyRecordsShare()
    {
        var creep = Build<CreepMstData>("""
            { "values": { "size": 0.5 }, "creep": { "id": 1, "use": "foe", "hp": 200, "mass": 3 } }
            """, """
            {
              "curves": { "growth": [1, 1.5] },
              "pieces": { "foe": { "defaults": { "attack": "$hp / 10", "armour": null },
                "gives": { "hitRadius": "$size", "mass": 9, "hpByLevel": "$hp * growth",
                  "physicalAttack": "$attack", "magicDefense": "$armour" } } }
            }
            """);
        Assert.Equal((FInt.Half, 3u, (FInt)20, FInt.Zero),
            (creep.HitRadius, creep.Mass, creep.PhysicalAttack, creep.MagicDefense));
        Assert.Equal([200u, 300u], creep.HpByLevel!.Values!);
    }

    [Fact]
    public void ATextCanHoldANumberForEachLevel()
    {
        var action = Build<ActionData>("""
            { "action": { "id": 1, "setups": { "type": "Circle",
              "effects": { "type": "Description", "descriptionByLevel": "for {2.5 * growth} s" } } } }
            """, """{ "curves": { "growth": [1, 1.5, 30.1] } }""");
        var text = Assert.IsType<DescriptionData>(Assert.Single(Assert.Single(action.Setups).Effects));
        Assert.Equal(["for 2.5 s", "for 3.8 s", "for 75 s"], text.DescriptionByLevel!.Values!);
    }

    /// <summary>Each names the file, the line and the key.</summary>
    [Theory]
    [InlineData("""{ "action": { "id": 1, "rnage": 2 } }""", "(1): error : test.rnage: ActionData has none of this name")]
    [InlineData("""{ "action": { "id": 1,\n "targetSelf": { "type": "Sleep" } } }""",
        "(2): error : test.targetSelf: the type is one of")]
    [InlineData("""{ "action": { "id": 1, "skillType": 1.5 } }""", "test.skillType: 1.5 is no whole number")]
    [InlineData("""{ "action": { "id": 1, "quickCastAim": "Heroes" } }""", "test.quickCastAim: one of Empty, Hero,")]
    [InlineData("""{ "creep": { "id": 1, "moveAction": "walk" } }""", "test.moveAction: there is no ActionData 'walk'")]
    [InlineData("""{ "flow": { "id": 1, "entryNode": "start" } }""", "test.entryNode: the graph has no node 'start'")]
    [InlineData("""{ "actions": { "a": { "id": 1 }, "b": { "id": 1 } } }""", "test/b has the id of test/a")]
    [InlineData("""{ "action": { "id": 1, "use": "dodge" } }""", "there is no piece 'dodge'")]
    [InlineData("""{ "action": { "id": 1, "maxRange": "$reach" } }""", "'reach' has no value here")]
    [InlineData("""{ "action": { "id": 1 }""", "(1): error : ")]
    public void FaultsAreToldWithTheirPlace(string source, string fault)
    {
        var e = Assert.Throws<ContentException>(() => Build<ActionData>(source.Replace("\\n", "\n")));
        Assert.Contains("test.json(", e.Message);
        Assert.Contains(fault, e.Message);
    }

    [Fact]
    public void AFaultOfAPieceIsToldOnceForAllWhoUseIt()
    {
        var e = Assert.Throws<ContentException>(() => Build<ActionData>("""
            {
              "pieces": { "walk": { "gives": { "quickCastAim": "Heroes" } } },
              "actions": { "a": { "id": 1, "use": "walk" }, "b": { "id": 2, "use": "walk" } }
            }
            """));
        Assert.DoesNotContain('\n', e.Message);
    }

    [Theory]
    [InlineData(50)]
    [InlineData(300)]
    [InlineData(900)]
    [InlineData(2500)]
    public void ACastEndsWithTheStepThatItsSourceSays(int milliseconds)
    {
        var action = Build<ActionData>(
            $$"""{ "action": { "id": 1, "targetSelf": { "type": "Cast", "duration": {{milliseconds}} } } }""");
        var cast = (CastStateData)action.TargetSelf!;
        FInt share = (FInt)GameLogicFacade.StepMilliseconds / cast.Duration, progress = FInt.Zero;
        int steps = 0;
        for (; progress < FInt.One; steps++) progress += share;
        Assert.Equal(milliseconds, steps * GameLogicFacade.StepMilliseconds);
    }

    [Fact]
    public void ATextIsStoredAsOneStringInABinaryStream()
    {
        byte[] file = TextEnvelope.Encode(new JsonObject { ["a"] = 1 }.ToJsonString());
        Assert.Equal("0001000000FFFFFFFF0100000000000000" + "0601000000" + "07" + Convert.ToHexString("{\"a\":1}"u8) + "0B",
            Convert.ToHexString(file));
    }
}
