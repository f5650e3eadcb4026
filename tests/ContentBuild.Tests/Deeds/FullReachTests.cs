using System.Collections.Concurrent;
using KelGameLogic;

namespace Vorsk.ContentBuild.Tests;

/// <summary>Players see how far a skill reaches and read what it is for.</summary>
public class FullReachTests
{
    const int Steps = 160, AtClosest = 2;

    /// <summary>Where chance aims, one of so many uses must do it.</summary>
    const int Tries = 5;

    const uint Pebble = 501, Snapper = 503, OldPebble = 508, Kiln = 511;
    const uint Gate = 102, Kite = 201, Quill = 301, Ferry = 402;

    static readonly FVector place = new(20, -30);

    /// <summary>
    /// Their reach tells how far they bring the hero, help a friend, or strike when the moment is right.
    /// </summary>
    static readonly string[] ofOtherReach = ["ferry/highWater", "tide/spring", "chime/toll"];

    /// <summary>What those skills are for that hurt nobody.</summary>
    static readonly Dictionary<string, Func<HeroState, UnitState, GameState, bool>> purposes = new()
    {
        ["gate/portcullis"] = (_, _, world) => world.Objects.ToArray().Any(item => item is ObstacleState),
        ["gate/comeHere"] = (hero, foe, _) => foe.TaunterId == hero.Id,
        ["mortar/digIn"] = (hero, _, _) => hero.HasStatus(StatusKind.MechaGuard),
        ["kite/updraft"] = (hero, _, _) => FVector.Distance(hero.Position.End, place) > 4,
        ["thistle/vanish"] = (hero, _, _) => hero.HasStatus(StatusKind.UNTARGETABLE),
        ["lantern/kindle"] = (hero, _, world) => world.Objects.ToArray().Any(item => item is CreepState && item.TeamId == hero.TeamId),
        ["lantern/openFlame"] = (hero, _, _) => Bears<TransformationStateData>(hero),
        ["tide/spring"] = (hero, _, _) => hero.HpPercent > 50,
        ["tide/bubble"] = (hero, _, _) => Bears<ShieldEffectData>(hero),
        ["loom/puppet"] = (_, foe, _) => foe.HasStatus(StatusKind.HYPNOTIZED),
        ["ferry/leeSide"] = (hero, _, _) => hero.Stats.MoveSpeedModifier > 1,
        ["chime/echo"] = (hero, _, _) => Bears<DamageReflectData>(hero),
    };

    static bool Bears<T>(UnitState unit) where T : SkillEffectData
    {
        var effects = new List<EffectInstance>();
        unit.CollectEffects(effects);
        return effects.Any(effect => effect.Data is T);
    }

    [Theory]
    [InlineData("chime/fullPeal")]
    [InlineData("tide/springTide")]
    public void WhatIsForTheTeamReachesAFriendAsFarAsItHurtsFoes(string name)
    {
        var skill = EmptyField.ActionOf(name);
        var field = new EmptyField(EmptyField.FindOwner<HeroMstData>(skill), place, Gate);
        field.Friend.Position.Set(place + new FVector(0, 6));
        field.Step();
        int before = CountEffects(field.Friend);
        field.Start(skill, field.Hero.Id, field.Hero.Id, default, isQuickCast: false);
        for (int i = 0; i < 20; i++) field.Step();
        Assert.True(CountEffects(field.Friend) > before);
    }

    static int CountEffects(UnitState unit)
    {
        var effects = new List<EffectInstance>();
        unit.CollectEffects(effects);
        return effects.Count;
    }

    [Fact]
    public void EverySkillDoesWhatItIsForAsFarAsItReaches()
    {
        var faults = new ConcurrentBag<string>();
        Parallel.ForEach(EmptyField.Actions.Where(action => action.Name.Length > 0), skill =>
        {
            uint hero = EmptyField.FindOwner<HeroMstData>(skill);
            if (hero == 0) return;
            bool?[] uses = [UseOften(skill, hero, aimsAtFoe: true), UseOften(skill, hero, aimsAtFoe: false)];
            if (uses.Contains(false) || !uses.Contains(true))
                faults.Add(EmptyField.Content.Fault(skill, "reach",
                    $"it hurts nobody so far away; if it is for something else, say so in {nameof(FullReachTests)}"));
        });
        Assert.True(faults.IsEmpty, string.Join('\n', faults.Order()));
    }

    [Theory]
    [InlineData(Pebble)]
    [InlineData(Snapper)]
    public void FoesComeWhenGateCallsThem(uint foe)
    {
        var field = new EmptyField(Gate, place);
        field.AddFoe(foe, place + new FVector(0, 5));
        var comeHere = EmptyField.ActionOf("gate/comeHere");
        field.Start(comeHere, field.Hero.Id, field.Hero.Id, default, isQuickCast: false);
        for (int step = 0; step < 60; step++) field.Step();
        Assert.Contains(field.Damage, hit => hit.TargetId == field.Hero.Id);
    }

    [Fact]
    public void OnAutoPlayMortarShellsNobodyBeyondHisReach()
    {
        var digIn = EmptyField.ActionOf("mortar/digIn");
        var field = new EmptyField(EmptyField.FindOwner<HeroMstData>(digIn), place);
        uint foe = field.AddCreep(Pebble, place + new FVector(0, 15));
        field.Start(digIn, field.Hero.Id, field.Hero.Id, default, isQuickCast: false);
        field.World.Find<PlayerState>(1)!.IsAutoBattle = true;
        for (int step = 0; step < 150 && field.Damage.Count == 0; step++) field.Step();
        Assert.NotEmpty(field.Damage);
        Assert.InRange(FVector.Distance(field.Hero.Position.End, field.World.Find(foe)!.Position.End).ToDouble(), 0, 11);
    }

    /// <summary>He throws farther than he grasps.</summary>
    [Fact]
    public void OnAutoPlayFerryThrowsWhomeverHeMeetsOverboard()
    {
        var overboard = EmptyField.ActionOf("ferry/overboard");
        var field = new EmptyField(Ferry, place);
        field.AddCreep(Pebble, place + new FVector(0, 9));
        field.World.Find<PlayerState>(1)!.IsAutoBattle = true;
        for (int step = 0; step < 60; step++) field.Step();
        Assert.Contains(field.Damage, hit => hit.ActionId == overboard.ActionId);
    }

    /// <summary>Players are told to wait for that. From afar the roll ends before the place at which it is aimed.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(12)]
    public void APebbleIsDazedAfterItsRoll(int distance)
    {
        var field = new EmptyField(Gate, place);
        uint pebble = field.AddCreep(Pebble, new(0, 0));
        field.Start(EmptyField.ActionOf("pebble/lastRoll"), pebble, 0, new(0, distance), isQuickCast: false);
        for (int step = 0; step < 40; step++) field.Step();
        Assert.IsType<StunState>(field.World.Find(pebble)!.Running);
    }

    /// <summary>He lies where the next hero has come in, who left the red ground in time.</summary>
    [Fact]
    public void APebbleWhoStrikesOnlyAFallenHeroIsDazed()
    {
        var field = new EmptyField(Gate, place);
        uint pebble = field.AddCreep(Pebble, place + FVector.Up);
        field.Start(EmptyField.ActionOf("pebble/headbutt"), pebble, field.Hero.Id, default, isQuickCast: false);
        field.Step();
        field.Kill(field.Hero.Id);
        for (int step = 0; step < 20; step++) field.Step();
        Assert.IsType<StunState>(field.World.Find(pebble)!.Running);
    }

    /// <summary>They stand beside him to guard him.</summary>
    [Fact]
    public void OldPebbleButtsNoHero()
    {
        var field = new EmptyField(Gate, place);
        uint friend = field.AddCreep(OldPebble, place + new FVector(1, 0), TargetKind.CreepFriend);
        uint foe = field.AddCreep(Pebble, place + new FVector(0, 1));
        field.World.Find(friend)!.Facing.Set(new(-1, 1));
        field.Start(EmptyField.ActionOf("old-pebble/headbutt"), friend, foe, default, isQuickCast: false);
        for (int step = 0; step < 20; step++) field.Step();
        Assert.Equal([foe], field.Damage.Select(hit => hit.TargetId));
    }

    /// <summary>She looks where she looked when she left.</summary>
    [Fact]
    public void KiteStrikesWhoeverIsNearAsSheComesIn()
    {
        var field = new EmptyField(Kite, place);
        field.AddCreep(Pebble, place - new FVector(0, 2));
        field.Start(EmptyField.ActionOf("kite/entrance"), field.Hero.Id, 0, place, isQuickCast: false);
        for (int step = 0; step < 10; step++) field.Step();
        Assert.NotEmpty(field.Damage);
    }

    /// <summary>A press finds whom the skill reaches at his rim, and bosses are wide.</summary>
    [Fact]
    public void DictationHoldsABossWhomOnlyItsReachTouches()
    {
        var field = new EmptyField(Quill, place);
        var dictation = EmptyField.ActionOf("quill/dictation");
        uint boss = field.AddCreep(Kiln, place + new FVector(0, dictation.MaxRange + 1));
        field.Press(dictation.ActionId, boss);
        for (int step = 0; step < 20; step++) field.Step();
        Assert.NotEmpty(field.Damage);
    }

    /// <summary>He stood still in it, and came down far from everybody.</summary>
    [Fact]
    public void OnAutoPlayFerrySteersHisBoatIntoFoes()
    {
        var field = new EmptyField(Ferry, place);
        field.AddCreep(Pebble, place + new FVector(0, 7));
        field.World.Find<PlayerState>(1)!.IsAutoBattle = true;
        field.Start(EmptyField.ActionOf("ferry/highWater"), field.Hero.Id, 0, place, isQuickCast: true);
        for (int step = 0; step < 40; step++) field.Step();
        Assert.NotEmpty(field.Damage);
    }

    /// <summary>It was wasted on those who had only come in sight.</summary>
    [Theory]
    [InlineData("quill/lastPage")]
    [InlineData("tide/springTide")]
    [InlineData("thistle/bloom")]
    [InlineData("chime/fullPeal")]
    [InlineData("chime/toll")]
    [InlineData("gate/comeHere")]
    [InlineData("lantern/openFlame")]
    public void OnAutoPlayWhatReachesAllAroundWaitsForAFoeWhoIsNear(string name)
    {
        var skill = EmptyField.ActionOf(name);
        var field = new EmptyField(EmptyField.FindOwner<HeroMstData>(skill), place);
        uint foe = field.AddCreep(Kiln, place + new FVector(0, 13));
        foreach (var resource in field.Hero.Resources.Values) resource.Refill();
        field.World.Find<PlayerState>(1)!.IsAutoBattle = true;
        for (int step = 0; step < 200 && field.Uses.All(use => use.ActionId != skill.ActionId); step++) field.Step();
        Assert.Contains(field.Uses, use => use.ActionId == skill.ActionId);
        var target = field.World.Find(foe)!;
        Assert.True(FVector.Distance(field.Hero.Position.End, target.Position.End) <= skill.MaxRange + target.HitRadius);
    }

    /// <summary>A short press shows the mark around the hero.</summary>
    [Fact]
    public void WhatHeroesPourOutForThemselvesLiesAroundThem()
    {
        foreach (var skill in EmptyField.Actions.Where(action => action.TargetSelf != null))
        {
            if (EmptyField.FindOwner<HeroMstData>(skill) is not (> 0 and var hero)) continue;
            var field = new EmptyField(hero, place);
            if (!field.Start(skill, field.Hero.Id, field.Hero.Id, default, isQuickCast: false)) continue;
            for (int step = 0; step < 20; step++) field.Step();
            foreach (var poured in field.World.Objects.ToArray().OfType<ProjectileState>())
                Assert.True(poured.Position.End == field.Hero.Position.End,
                    EmptyField.Content.Fault(skill, "targetSelf", "it lies beside him"));
        }
    }

    /// <returns>Whether it does what it is for; null when it can't be aimed so.</returns>
    static bool? UseOften(ActionData skill, uint heroId, bool aimsAtFoe)
    {
        bool? does = false;
        for (int pause = 0; pause < Tries && does == false; pause++) does = Use(skill, heroId, aimsAtFoe, pause);
        return does;
    }

    static bool? Use(ActionData skill, uint heroId, bool aimsAtFoe, int pause)
    {
        string name = EmptyField.Content.SourceOf(skill).Name.Split(' ')[0];
        var reach = ofOtherReach.Contains(name) ? AtClosest : skill.GetSearchRadius(0);
        var foePlace = place + new FVector(reach * 3 / 5, reach * 4 / 5);
        var field = new EmptyField(heroId, place);
        uint foeId = field.AddCreep(Pebble, foePlace);
        var foe = field.World.Find<UnitState>(foeId)!;
        uint hp = foe.Hp.CurrentHP;
        for (int step = 0; step < pause; step++) field.Step();
        field.Hero.Hp.CurrentHP /= 2;
        if (!field.Start(skill, field.Hero.Id, aimsAtFoe ? foeId : 0, foePlace, isQuickCast: aimsAtFoe)) return null;
        for (int step = 0; step < Steps; step++)
        {
            field.Step();
            foe = field.World.Find<UnitState>(foeId) ?? foe;
            if (purposes.TryGetValue(name, out var does) ? does(field.Hero, foe, field.World) : foe.Hp.CurrentHP < hp) return true;
        }
        return false;
    }
}
