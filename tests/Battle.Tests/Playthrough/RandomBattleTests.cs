using System.Collections.Concurrent;

namespace KelGameLogic.Tests;

/// <summary>
/// Whatever records say and players do, a battle goes on without a fault, and is the same when it is computed again.
/// </summary>
public class RandomBattleTests
{
    const uint Actions = 12, Steps = 60, Rewind = 30;

    [Fact]
    public void NothingBreaksABattle()
    {
        var faults = new ConcurrentDictionary<int, Exception>();
        Parallel.For(0, 200, seed =>
        {
            try { Play(seed); }
            catch (Exception e) { faults[seed] = e; }
        });
        if (faults.Keys.Order().FirstOrDefault(-1) is >= 0 and var first)
            Assert.Fail($"{faults.Count} battles break, the first one with seed {first}: {faults[first]}");
    }

    static void Play(int seed)
    {
        var records = new RandomRecords(seed) { NamedAction = Actions + 1 };
        var battle = new TestBattle { IsCoop = records.Next(2) == 0 };
        for (uint id = 1; id <= Actions; id++) battle.Put(MakeAction(records, id));
        battle.Put(new ActionData { ActionId = Actions + 1, TargetAnywhere = new CastStateData { Duration = 200 } });
        battle.PutGraph(1,
        [
            new TargetingClosetData { Id = 1, Kinds = TargetKind.Hero | TargetKind.CreepEnemy, Range = 30, NextNodeId = 2 },
            .. Enumerable.Range(2, 6).Select(id => MakeNode(records, (uint)id)),
            .. Enumerable.Range(8, 3).Select(id =>
                new ActionNodeData { Id = (uint)id, ActionId = AnyAction(), NextNodeId = id == 10 ? 1 : (uint)id + 1 }),
        ]);
        uint[] heroes = [.. Enumerable.Range(0, 3).Select(_ =>
            battle.AddHero(skills: [.. Enumerable.Range(1, (int)Actions).Select(id => new ActionInfoData((uint)id, 1))]))];
        uint[] units = [.. heroes, .. Enumerable.Range(0, 5).Select(i => battle.AddCreep(new FVector(i * 2 - 4, 2), ai: 1))];
        battle.Start();

        for (uint step = 0; step < Steps; step++)
        {
            for (int i = records.Next(3); i > 0; i--)
                battle.Command(records.Pick(heroes), AnyAction(), records.Next(2) == 0 ? 0 : records.Pick(units),
                    new(records.Next(40) - 20, records.Next(40) - 20));
            battle.Step();
            if (step % Rewind == Rewind - 1) ComputeAgain(battle);
        }

        uint AnyAction() => (uint)records.Next((int)Actions) + 1;
    }

    /// <summary>All its ways lead on to the next node, or the graph could run in circles.</summary>
    static AINodeData MakeNode(RandomRecords records, uint id)
    {
        var node = records.Make<AINodeData>();
        foreach (var member in MstMemberTable.For(node.GetType()).Members)
            if (member.ReferencedClass == typeof(AINodeData) && member.Type == typeof(uint)) member.Set(node, id + 1);
        MstMemberTable.For(node.GetType()).IdMember!.Set(node, id);
        return node;
    }

    static ActionData MakeAction(RandomRecords records, uint id)
    {
        var action = records.Make<ActionData>();
        MstMemberTable.For(typeof(ActionData)).IdMember!.Set(action, id);
        return action;
    }

    static void ComputeAgain(TestBattle battle)
    {
        string before = GameStateDigest.Of(battle.State).Json;
        const uint nobody = 99;
        battle.Command(nobody, action: 1, tag: battle.Tag - Rewind + 2);
        battle.Logic.StepTo(battle.Tag);
        Same.Texts(before, GameStateDigest.Of(battle.State).Json, $"Step {battle.Tag}");
    }
}
