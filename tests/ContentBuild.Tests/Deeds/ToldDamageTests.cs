using System.Globalization;
using KelGameLogic;

namespace Vorsk.ContentBuild.Tests;

/// <summary>Players choose skills and their ways by the damage that the texts promise.</summary>
public class ToldDamageTests
{
    const int Steps = 150, StepsOfABlow = 12;
    const uint StrawPost = 509;

    /// <summary>Its text tells of the blast with which Mortar gets up again, a skill of its own.</summary>
    const string DigIn = "mortar/digIn";

    static IEnumerable<T> All<T>() => EmptyField.Records.TableOf(typeof(T))!.Records.Cast<T>();

    static string FamilyOf(object record) => EmptyField.Content.SourceOf(record).Family;

    [Fact]
    public void SkillsDealTheDamageThatTheirTextsTell()
    {
        var heroes = All<HeroMstData>().GroupBy(FamilyOf).ToDictionary(forms => forms.Key, forms => forms.First());
        var faults = new List<string>();
        foreach (var skill in All<ActionData>())
        {
            string name = EmptyField.Content.SourceOf(skill).Name;
            if (skill.DescriptionVariables is not [{ Type: DescriptionVariableType.DamageMod }] || name.StartsWith(DigIn)) continue;
            string text = skill.DescribeVariables(levelIndex: 0, key => key)![0];
            double told = double.Parse(text.TrimEnd('%'), CultureInfo.InvariantCulture);
            var dealt = UseInAllWays(heroes[FamilyOf(skill)], skill);
            // Texts and hits are rounded, and some hits grow with the distance.
            if (!dealt.Any(damage => damage > told * 0.98 && damage < told * 1.07))
                faults.Add(EmptyField.Content.Fault(skill, "",
                    $"its text tells {text}, and it deals {string.Join(", ", dealt.Select(damage => $"{damage:0}%").Distinct())}"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Some skills only reach who is near, others who is farther away, and some do more to who was struck before.</summary>
    static double[] UseInAllWays(HeroMstData hero, ActionData skill) =>
        [.. Use(hero, skill, 1, false), .. Use(hero, skill, 1, true), .. Use(hero, skill, 4, false), .. Use(hero, skill, 4, true)];

    /// <returns>In percent of a plain hit: each hit, those of each moment together, and all together.</returns>
    static IEnumerable<double> Use(HeroMstData hero, ActionData skill, int distance, bool afterABlow)
    {
        var place = new FVector(0, distance);
        var field = new EmptyField(hero.Id, FVector.Zero);
        uint post = field.AddCreep(StrawPost, place);
        if (afterABlow)
        {
            var blow = All<ActionData>().First(action => hero.IsAutoAttackAction(action.ActionId));
            field.Start(blow, field.Hero.Id, post, place, isQuickCast: false);
            for (int i = 0; i < StepsOfABlow; i++) field.Step();
        }
        double attack = FInt.Max(field.Hero.Stats.PhysicAtk, field.Hero.Stats.MagicAtk).ToDouble();
        double plainHit = attack * attack / (attack + field.World.Find<UnitState>(post)!.Stats.PhysicDef.ToDouble());

        _ = new[] { post, 0u, field.Hero.Id }.Any(aim => field.Start(skill, field.Hero.Id, aim, place, isQuickCast: false));
        for (int i = 0; i < Steps; i++) field.Step();
        var hits = field.Damage.Where(hit => hit.TargetId == post && hit.ActionId == skill.ActionId).ToList();
        return hits.Select(hit => (long)hit.Damage).Concat(hits.GroupBy(hit => hit.Tag).Select(moment => moment.Sum(hit => hit.Damage)))
            .Append(hits.Sum(hit => hit.Damage)).Select(damage => 100 * damage / plainHit);
    }
}
