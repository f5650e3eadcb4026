using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Makes ready what a battle is going to show, so that nothing has to be made in the middle of a fight.</summary>
static class Preparation
{
    /// <summary>Reads all looks and shapes the figures. Workers do that while the battle loads.</summary>
    public static void Read(Templates templates, MstDataManager data, MstReferenceSet references)
    {
        var looks = new BattleLooks(templates, data);
        Parallel.ForEach(Fighters(looks, references), static fighter =>
        {
            fighter.Figure?.Prepare();
            fighter.Changed?.Prepare();
        });
        Parallel.ForEach(Effects(looks, references), static effect => effect?.Prepare());
        foreach (var mission in references.RefsOf<MissionData>()) new MissionLooks(templates, data).Find(mission.Id);
        // Nobody waits for the heroes' portraits, though they are seen soon after the start.
        _ = Task.Run(() => Parallel.ForEach(references.RefsOf<HeroMstData>(),
            hero => looks.Fighter<HeroMstData>(hero.Id).Figure?.PreparePortrait()));
    }

    public static void Run(BattleActors battle, GameLogicFacade logic, MissionLook mission)
    {
        foreach (var effect in mission.Levels.SelectMany(level => level.FallEffects)) battle.Effects.Prepare(effect);
        foreach (var effect in Effects(battle.Looks, logic.Room.CollectReferences(logic.Data))) battle.Effects.Prepare(effect);
    }

    static IEnumerable<Template?> Effects(BattleLooks looks, MstReferenceSet references)
    {
        foreach (var fighter in Fighters(looks, references))
            foreach (var effect in (Template?[])[fighter.Steps, fighter.Arrival, fighter.Remains]) yield return effect;
        foreach (var action in references.RefsOf<ActionData>())
        {
            var skill = looks.Skill(action.Id);
            Template?[] effects = [skill.Charge, skill.Trail, skill.Blow, skill.Sweep, skill.Thrust, skill.Harmless, skill.Hit,
                skill.Thing, skill.Rest, skill.Release];
            foreach (var effect in effects) yield return effect;
        }
    }

    static HashSet<FighterLook> Fighters(BattleLooks looks, MstReferenceSet references) =>
    [
        looks.Everybody,
        .. references.RefsOf<HeroMstData>().Select(hero => looks.Fighter<HeroMstData>(hero.Id)),
        .. references.RefsOf<CreepMstData>().Select(creep => looks.Fighter<CreepMstData>(creep.Id)),
    ];
}
