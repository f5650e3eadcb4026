using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Makes ready what a battle is going to show, so that nothing has to be made in the middle of a fight.</summary>
static class Preparation
{
    public static void Run(BattleActors battle, GameLogicFacade logic)
    {
        var references = logic.Room.CollectReferences(logic.Data);
        var fighters = new HashSet<FighterLook>();
        foreach (var hero in references.RefsOf<HeroMstData>()) fighters.Add(battle.Looks.Fighter<HeroMstData>(hero.Id));
        foreach (var creep in references.RefsOf<CreepMstData>()) fighters.Add(battle.Looks.Fighter<CreepMstData>(creep.Id));
        Parallel.ForEach(fighters, static fighter => fighter.Figure?.Prepare());

        var effects = battle.Effects;
        effects.Prepare(battle.Looks.Everybody.Arrival);
        effects.Prepare(battle.Looks.Everybody.Remains);
        foreach (var fighter in fighters)
            foreach (var template in (Template?[])[fighter.Steps, fighter.Arrival, fighter.Remains]) effects.Prepare(template);
        foreach (var action in references.RefsOf<ActionData>())
        {
            var skill = battle.Looks.Skill(action.Id);
            Template?[] templates = [skill.Charge, skill.Trail, skill.Blow, skill.Sweep, skill.Hit, skill.Thing, skill.Rest, skill.Release];
            foreach (var template in templates) effects.Prepare(template);
        }
    }
}
