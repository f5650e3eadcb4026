using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.ContentBuild.Masters;

/// <summary>Each hero's skills: the way that the hero knows, and three to learn.</summary>
static class SkillTables
{
    const int Ultimate = 31, SharedGroup = 1;

    public static IEnumerable<int> SkillsOf(int hero) => new[] { 21, 22, 23, Ultimate }.Select(number => hero * 100 + number);

    public static void Add(MasterDraft draft, MasterSources sources, IReadOnlyList<HeroRow> heroes, Goods goods)
    {
        foreach (var row in sources.Read<SkillLevelRow>("skill-levels"))
            draft.Add(row.Place, new HeroSkillGrowthMaster
            {
                GroupId = SharedGroup,
                Level = row.Level,
                MinHeroLevel = row.Hero,
                GoldCost = row.Gold,
            });
        var names = Sheet.Index(sources.Read<WayRow>("ways"), way => way.Way, way => way.Place);
        var learning = sources.Read<SkillLearningRow>("skill-learning");
        var ways = Sheet.Index(sources.Read<SkillWaysRow>("skill-ways"), skill => skill.Skill, skill => skill.Place);
        foreach (var hero in heroes)
            foreach (int skill in SkillsOf(hero.Id))
            {
                if (!ways.TryGetValue(skill, out var row)) throw hero.Place.Fault($"skill-ways.csv lacks skill {skill}");
                var taught = Way(skill, place: 1, "taught");
                (taught.Description, taught.MinHeroLevel, taught.GoldCost, taught.ActionId) =
                    ($"#skill_text_{skill}", 1, 0, skill);
                draft.Add(row.Place, taught);
                foreach (var (way, cost) in new[] { row.Second, row.Third, row.Fourth }.Zip(learning))
                {
                    if (!names.TryGetValue(way, out var kind)) throw row.Place.Fault($"ways.csv lacks '{way}'");
                    var learnt = Way(skill, cost.Way, kind.Name);
                    (learnt.MinHeroLevel, learnt.GoldCost) = (cost.Hero, cost.Gold);
                    (learnt.Item1Id, learnt.Item1Num) = (goods.Find(hero.Place, $"book-{hero.Class}"), cost.Books);
                    draft.Add(row.Place, learnt);
                    draft.Texts.Add(new(row.Place, learnt.Description, "#skill_text_way", $"#skill_text_{skill}",
                        $"#mod_text_{way}"));
                }
            }
    }

    static HeroSkillMaster Way(int skill, int place, string name)
    {
        int id = skill * 10 + place;
        return new()
        {
            Id = id,
            GroupId = skill,
            Name = $"#skill_name_{skill}",
            ModName = $"#mod_name_{name}",
            Description = $"#skill_text_{id}",
            Type = skill % 100 == Ultimate ? 2 : 1,
            SkillGrowthId = SharedGroup,
            ActionId = id,
        };
    }
}
