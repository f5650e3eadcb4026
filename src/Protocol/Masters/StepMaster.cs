namespace Tamrel.Vorsk.GameData.Model;

/// <summary>What a step of a hero's skill or gear takes: gold, and up to four kinds of items with their numbers.</summary>
public abstract record StepMaster
{
    public long? Item1Id { get; set; }
    public long? Item1Num { get; set; }
    public long? Item2Id { get; set; }
    public long? Item2Num { get; set; }
    public long? Item3Id { get; set; }
    public long? Item3Num { get; set; }
    public long? Item4Id { get; set; }
    public long? Item4Num { get; set; }
    public int? GoldCost { get; set; }

    /// <param name="heroLevel">That the hero must have reached.</param>
    public Cost CostAt(int heroLevel) => new(
    [
        Need.HeroLevel(heroLevel), Need.Gold(GoldCost ?? 0),
        Item(Item1Id, Item1Num), Item(Item2Id, Item2Num), Item(Item3Id, Item3Num), Item(Item4Id, Item4Num),
    ]);

    /// <summary>A cost leaves out those without a number.</summary>
    static Need Item(long? id, long? number) => new(id ?? 0, id is > 0 ? number ?? 0 : 0);
}
