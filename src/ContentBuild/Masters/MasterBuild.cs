using Vorsk.ContentBuild.Battle;

namespace Vorsk.ContentBuild.Masters;

/// <summary>Makes all tables of what there is to earn and to buy from the few that people write.</summary>
static class MasterBuild
{
    /// <summary>What is read besides the texts.</summary>
    public static IReadOnlyList<string> Sources { get; } = ["masters", "battle"];

    /// <param name="content">The content folder.</param>
    /// <exception cref="ContentException"/>
    public static MasterDraft Run(string content) =>
        Run(Path.Combine(content, "masters"), BattleSources.Read(Path.Combine(content, "battle")));

    /// <param name="folder">Holds the tables that people write.</param>
    /// <exception cref="ContentException"/>
    public static MasterDraft Run(string folder, BattleSources battles)
    {
        var sources = new MasterSources(folder);
        var growth = new Growth(battles.Curves["gear"]);
        var types = new TypeTables(sources.Read<TypeRow>("types"));
        var heroes = sources.Read<HeroRow>("heroes");
        var items = sources.Read<ItemRow>("items");
        var gear = sources.Read<GearRow>("gear");
        if (gear.Count != 4) throw sources.Start("gear").Fault("a hero wears four pieces");
        var goods = new Goods(items, heroes);

        var draft = new MasterDraft();
        types.AddTo(draft);
        ItemTables.Add(draft, items, heroes, goods);
        LevelTables.Add(draft, sources, growth);
        HeroTables.Add(draft, heroes, gear, battles, types);
        GearTables.Add(draft, sources, heroes, gear, battles, goods);
        SkillTables.Add(draft, sources, heroes, goods);
        new MissionTables(draft, sources, growth, goods).Add(heroes);
        StoryTables.Add(draft, sources);
        ShopTables.Add(draft, sources, goods, types);
        TaskTables.Add(draft, sources, goods, types);
        ItemLocations.Add(draft);
        ServerTables.Add(draft, sources, goods);
        return draft;
    }
}
