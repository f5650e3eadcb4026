using System.Collections.Concurrent;
using System.Globalization;
using KelGameLogic;

namespace Vorsk.ContentBuild.Tests;

/// <summary>
/// All that heroes and foes can do is the same wherever they are. It isn't when something has lost its aim and goes to the middle of
/// the field.
/// </summary>
public class EveryPlaceTests
{
    const int Steps = 60;
    const uint Anvil = 101, Pebble = 501;

    static readonly FVector here = new(-60, 40), there = new(90, 70);

    /// <summary>After so many steps the target falls, or never.</summary>
    static readonly int?[] falls = [null, 0, 1, 3, 7, 13, 22];

    enum Aim { Foe, Friend, Self, Ground }

    [Fact]
    public void EveryActionDoesTheSameAtTwoPlaces()
    {
        var faults = new ConcurrentBag<string>();
        Parallel.ForEach(EmptyField.Actions, action =>
        {
            if (FindDifference(action) is { } difference) faults.Add(EmptyField.Content.Fault(action, "", difference));
        });
        Assert.True(faults.IsEmpty, string.Join('\n', faults.Order()));
    }

    /// <summary>Whoever is driven there often aims a little outwards.</summary>
    [Theory]
    [InlineData("anvil/forgeRush")]
    [InlineData("gate/shieldBash")]
    [InlineData("kite/updraft")]
    [InlineData("lantern/cometStep")]
    [InlineData("loom/greatSeam")]
    [InlineData("ferry/punt")]
    public void AtTheBorderHeroesDashAlongIt(string name)
    {
        var skill = EmptyField.ActionOf(name);
        var field = new EmptyField(EmptyField.FindOwner<HeroMstData>(skill), new(200, 0));
        field.Step();
        field.Start(skill, field.Hero.Id, 0, new(200, 5), isQuickCast: false);
        var farthest = FInt.Zero;
        for (int i = 0; i < Steps; i++)
        {
            field.Step();
            farthest = FInt.Max(farthest, field.Hero.Position.End.y);
        }
        Assert.True(farthest > 3);
    }

    static string? FindDifference(ActionData action)
    {
        uint hero = EmptyField.FindOwner<HeroMstData>(action), creep = EmptyField.FindOwner<CreepMstData>(action);
        if (hero + creep == 0) return null;
        foreach (var aim in Enum.GetValues<Aim>())
            foreach (int? fall in falls)
            {
                var first = Play(here);
                if (first.Count == 0) break;
                if (Compare(first, Play(there)) is { } difference)
                    return $"aimed at {aim}{(fall == null ? "" : $", who falls after {fall} steps")}: {difference}";

                List<Sight[]> Play(FVector place) => Watch(action, hero, creep, aim, fall, place);
            }
        return null;
    }

    /// <returns>What is seen in each step; nothing when the action can't be aimed so.</returns>
    static List<Sight[]> Watch(ActionData action, uint hero, uint creep, Aim aim, int? fall, FVector place)
    {
        var reach = FInt.Clamp(action.MaxRange * 9 / 10, 1, 12);
        var foePlace = place + new FVector(reach * 3 / 5, reach * 4 / 5);
        bool isHero = hero != 0;
        var field = new EmptyField(isHero ? hero : Anvil, isHero ? place : foePlace);
        uint actor = isHero ? field.Hero.Id : field.AddCreep(creep, place);
        uint foe = isHero ? field.AddCreep(Pebble, foePlace) : field.Hero.Id;
        uint friend = field.AddCreep(Pebble, place + new FVector(-2, 1), isHero ? TargetKind.CreepFriend : TargetKind.CreepEnemy);
        field.AddCreep(Pebble, foePlace + FVector.One);
        uint target = aim switch { Aim.Foe => foe, Aim.Friend => friend, Aim.Self => actor, _ => 0 };

        var seen = new List<Sight[]>();
        if (!field.Start(action, actor, target, foePlace, isQuickCast: isHero && aim == Aim.Foe)) return seen;
        while (seen.Count < Steps)
        {
            if (seen.Count == fall) field.Kill(target == 0 ? foe : target);
            field.Step();
            seen.Add([.. field.World.Objects.ToArray().Where(item => item is not (MissionState or PlayerState))
                .Select(item => new Sight(item, place))]);
        }
        return seen;
    }

    static string? Compare(List<Sight[]> some, List<Sight[]> others)
    {
        for (int step = 0; step < some.Count; step++)
            for (int i = 0; i < Math.Max(some[step].Length, others[step].Length); i++)
                if (some[step].ElementAtOrDefault(i) is var one && others[step].ElementAtOrDefault(i) is var other && one != other)
                    return $"in step {step + 1} {one}, elsewhere {other}";
        return null;
    }

    /// <summary>An object after a step, as it looks from the place. A mark is where it points to.</summary>
    readonly record struct Sight(string Name, FVector Place, FVector Facing, uint Hp)
    {
        public Sight(EntityState item, FVector from)
            : this($"{item.GetType().Name} {item.Id} ({item.Running?.Innermost.GetType().Name})",
                (item.Running is IndicatorState mark ? mark.Context.TargetPosition : item.Position.End) - from, item.Facing.End,
                (item as UnitState)?.Hp.CurrentHP ?? 0)
        {
        }

        public override string ToString() => Name == null ? "nothing" : $"{Name} at {Text(Place)} facing {Text(Facing)} with {Hp} HP";

        static string Text(FVector vector) =>
            string.Create(CultureInfo.InvariantCulture, $"[{vector.x.ToDouble():0.##}, {vector.y.ToDouble():0.##}]");
    }
}
