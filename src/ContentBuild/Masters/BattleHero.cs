using KelGameLogic;
using Vorsk.ContentBuild.Battle;

namespace Vorsk.ContentBuild.Masters;

/// <summary>What the battles say of a hero, for the screens that show the same numbers.</summary>
sealed class BattleHero(BattleSources sources, Place place, uint id)
{
    readonly SourceRecord hero = sources.Records.FirstOrDefault(record => record.Class == typeof(HeroMstData) && record.Id == id)
        ?? throw place.Fault($"no battle knows hero {id}");

    /// <summary>A number of the hero at the first level; 0 if the battles don't name it.</summary>
    public decimal this[string member] => Values(hero.Body, member)[0];

    public decimal Pace => Values(Action("walk"), "targetGrid", "speed")[0];

    /// <summary>What a piece of gear adds to a value, by the level of the piece.</summary>
    public decimal[] Gear(string piece, string member) => Values(Action(piece), "setups", "effects", member);

    SourceNode Action(string name) =>
        sources.Find(typeof(ActionData), name, hero.Family)?.Body ?? throw place.Fault($"{hero.Family} has no action '{name}'");

    decimal[] Values(SourceNode record, params ReadOnlySpan<string> path)
    {
        SourceNode? node = record;
        foreach (string key in path) node = (node as SourceObject)?.Find(key);
        return node switch
        {
            SourceNumber number => [number.Value],
            SourceText formula => Formula.Evaluate(formula.Value, sources.Curves),
            _ => [0],
        };
    }
}
