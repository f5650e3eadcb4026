using System.Collections.Concurrent;
using KelGameLogic;

namespace Vorsk.ContentBuild.Tests;

/// <summary>
/// Whom an action hurts, and how much, doesn't depend on where its target stands. It does when something is moved towards the upper
/// edge of the field instead of ahead.
/// </summary>
public class EveryDirectionTests
{
    const int Steps = 60;
    const uint Anvil = 101, StrawPost = 509;

    /// <summary>Some skills only reach who is near, others who is farther away.</summary>
    static readonly FInt[] distances = [(FInt)3 / 2, (FInt)4];

    [Fact]
    public void EveryActionHurtsTheSameInAllDirections()
    {
        var faults = new ConcurrentBag<string>();
        Parallel.ForEach(EmptyField.Actions, action =>
        {
            uint hero = EmptyField.FindOwner<HeroMstData>(action), creep = EmptyField.FindOwner<CreepMstData>(action);
            if (hero + creep == 0) return;
            foreach (var distance in distances)
            {
                var way = new FVector(distance, 0);
                string[] hurts = [.. Enumerable.Range(0, 4).Select(_ => Use(action, hero, creep, way = Turn(way)))];
                if (hurts.Distinct().Count() > 1)
                    faults.Add(EmptyField.Content.Fault(action, "",
                        $"what it hurts depends on the direction, perhaps by an offset that doesn't turn with it: {string.Join(" | ", hurts)}"));
            }
        });
        Assert.True(faults.IsEmpty, string.Join('\n', faults.Order()));
    }

    /// <summary>He runs on beyond the place at which he was aimed.</summary>
    [Fact]
    public void AnvilStrikesAheadOfHimWhenHeRamsAFoe()
    {
        var field = new EmptyField(Anvil, FVector.Zero);
        uint[] posts = [field.AddCreep(StrawPost, new(0, 4)), field.AddCreep(StrawPost, new(0, (FInt)26 / 5))];
        field.Start(EmptyField.ActionOf("anvil/forgeRush"), field.Hero.Id, 0, new(0, 2), isQuickCast: false);
        for (int i = 0; i < Steps; i++) field.Step();
        Assert.Equal(posts, field.Damage.Select(hit => hit.TargetId).Distinct().Order());
    }

    static FVector Turn(FVector way) => new(-way.y, way.x);

    /// <returns>The damage to the target and to those who stand beside it.</returns>
    static string Use(ActionData action, uint hero, uint creep, FVector way)
    {
        bool isHero = hero != 0;
        var field = new EmptyField(isHero ? hero : Anvil, isHero ? FVector.Zero : way);
        uint[] struck = isHero
            ? [.. new[] { way, way + Turn(way) / 2, way - Turn(way) * 3 / 5 }.Select(place => field.AddCreep(StrawPost, place))]
            : [field.Hero.Id];
        uint actor = isHero ? field.Hero.Id : field.AddCreep(creep, FVector.Zero);
        foreach (uint id in struck) field.World.Find(id)!.Facing.Set(-way);
        field.World.Find(actor)!.Facing.Set(way);

        _ = new[] { struck[0], 0u, actor }.Any(aim => field.Start(action, actor, aim, way, isQuickCast: false));
        for (int i = 0; i < Steps; i++) field.Step();
        return string.Join(' ', struck.Select(id => field.Damage.Where(hit => hit.TargetId == id).Sum(hit => hit.Damage)));
    }
}
