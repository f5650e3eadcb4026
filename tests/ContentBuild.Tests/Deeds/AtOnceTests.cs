using KelGameLogic;

namespace Vorsk.ContentBuild.Tests;

/// <summary>Often more than one thing happens to somebody at once, and one may take the other's place.</summary>
public class AtOnceTests
{
    const uint Anvil = 101, Gate = 102, Thistle = 202, Sparrow = 203, Lantern = 302, Loom = 401, Chime = 403;
    const uint Pebble = 501, Sprout = 502, Snapper = 503, Moth = 504, KindledWisp = 506, Lamp = 507;
    const uint StrawPost = 509, Kiln = 511, Antler = 512;

    static void Step(EmptyField field, int steps)
    {
        for (int i = 0; i < steps; i++) field.Step();
    }

    /// <summary>The grab also stuns.</summary>
    [Fact]
    public void ASnapperDragsAHeroAllTheWay()
    {
        var field = new EmptyField(Anvil, FVector.Zero);
        uint snapper = field.AddCreep(Snapper, new(0, 4));
        var grab = EmptyField.ActionOf("snapper/grab");
        field.Start(grab, snapper, field.Hero.Id, default, isQuickCast: false);
        Step(field, 40);
        Assert.InRange(field.Hero.Position.End.y.ToDouble(), 2, 3);
    }

    [Fact]
    public void SeveralMothsBlindAHeroNoMoreThanOneDoes()
    {
        var field = new EmptyField(Anvil, FVector.Zero);
        var dust = EmptyField.ActionOf("moth/dust");
        foreach (uint moth in (uint[])[field.AddCreep(Moth, new(-2, 0)), field.AddCreep(Moth, new(2, 0))])
            field.Start(dust, moth, 0, field.Hero.Position.End, isQuickCast: false);
        Step(field, 20);
        Assert.Equal(FInt.Half, field.Hero.Stats.HitChance);
    }

    /// <summary>Players change heroes when they see a blow coming.</summary>
    [Fact]
    public void GateRaisesHisShieldAsHeComesInThoughAFoeWouldStunHim()
    {
        var field = new EmptyField(Gate, FVector.Zero);
        uint id = field.Hero.Id;
        var entrance = EmptyField.ActionOf("gate/entrance");
        field.Start(entrance, id, 0, new(0, 1), isQuickCast: false);
        Step(field, 3);
        var command = new PlayerActionData(EmptyField.Records, 0, id, 1, id, default, field.World.Tag);
        new StunEffectData { Duration = 400 }.Apply(field.World, new(field.World, command));
        Step(field, 10);
        Assert.True(field.Hero.Shield.HasItems);
    }

    /// <summary>He may come back before the last one is gone.</summary>
    [Fact]
    public void GateRaisesANewShieldEachTimeHeComesIn()
    {
        var field = new EmptyField(Gate, FVector.Zero);
        for (int i = 0; i < 2; i++)
        {
            field.Start(EmptyField.ActionOf("gate/entrance"), field.Hero.Id, 0, new(0, 1), isQuickCast: false);
            Step(field, 70);
        }
        Assert.True(field.Hero.Shield.HasItems);
    }

    /// <summary>It leads her through the midst of her foes.</summary>
    [Fact]
    public void NobodyStrikesLoomInHerGreatSeam()
    {
        var field = new EmptyField(Loom, FVector.Zero);
        field.Start(EmptyField.ActionOf("loom/greatSeam"), field.Hero.Id, 0, new(0, 6), isQuickCast: false);
        Step(field, 5);
        Assert.True(field.Hero.HasStatus(StatusKind.INVULNERABLE) && field.Hero.HasStatus(StatusKind.UNTARGETABLE));
    }

    /// <summary>He gets stronger for each hero before him.</summary>
    [Theory]
    [InlineData(Kiln, 2)]
    [InlineData(Antler, 1)]
    public void NobodyDodgesAVillainsDefiance(uint villain, int wits)
    {
        for (int pause = 5; pause < 40; pause += 5)
        {
            var field = new EmptyField(Anvil, FVector.Zero);
            uint id = field.AddFoe(villain, new(0, 5), wits), hero = field.Hero.Id;
            Step(field, pause);
            field.Start(EmptyField.Records.GetData<ActionData>(field.Hero.DodgeActionId)!, hero, 0, new(1, 0), isQuickCast: false);
            Step(field, 40 - pause);
            Assert.Equal((FInt)7 / 10, field.World.Find<UnitState>(id)!.Stats.PhysicalDamageReduction);
        }
    }

    /// <summary>It stuns for less.</summary>
    [Fact]
    public void GatesBashFreesNobodyWhomAnotherHeroHasStunned()
    {
        var field = new EmptyField(Gate, FVector.Zero);
        uint hero = field.Hero.Id, foe = field.AddCreep(Pebble, new(0, 2));
        var command = new PlayerActionData(EmptyField.Records, 0, hero, 1, foe, default, field.World.Tag);
        new StunEffectData { Duration = 1500 }.Apply(field.World, new(field.World, command));
        Step(field, 10);
        var bash = EmptyField.ActionOf("gate/shieldBash");
        field.Start(bash, hero, 0, new(0, 3), isQuickCast: false);
        Step(field, 19);
        Assert.NotEmpty(field.Damage);
        Assert.IsAssignableFrom<IEffectState>(field.World.Find(foe)!.Running);
    }

    /// <summary>Many skills stun, and with each he would fight on at once or stay open for ever.</summary>
    [Fact]
    public void NobodyWakesABossWhoStandsOpen()
    {
        var field = new EmptyField(Anvil, FVector.Zero);
        uint boss = field.AddCreep(Kiln, new(0, 4));
        var cracked = EmptyField.ActionOf("kiln/cracked");
        field.Start(cracked, boss, field.Hero.Id, default, isQuickCast: false);
        Step(field, 20);
        var command = new PlayerActionData(EmptyField.Records, 0, field.Hero.Id, 1, boss, default, field.World.Tag);
        new StunEffectData { Duration = 600 }.Apply(field.World, new(field.World, command));
        Step(field, 3);
        Assert.Equal(cracked.ActionId, (field.World.Find(boss)!.Running as ActionStateInstance)?.ActionId);
    }

    /// <summary>He waits until his Moths have fallen, and Lantern's flame is none of them.</summary>
    [Fact]
    public void AntlerPutsHisMaskOnAgainThoughAFlameBurns()
    {
        var field = new EmptyField(Lantern, FVector.Zero);
        field.AddCreep(KindledWisp, new(0, -15), TargetKind.CreepFriend);
        field.AddFoe(Antler, new(0, 6));
        var mask = EmptyField.ActionOf("antler/putsOnTheMask");
        for (int i = 0; i < 500; i++)
        {
            field.Step();
            field.Hero.Hp.CurrentHP = field.Hero.Stats.MaxHP;
            foreach (var creep in field.World.Objects.ToArray().OfType<CreepState>())
                if (creep.Entity.Model.Id == Antler) creep.Hp.CurrentHP = creep.Stats.MaxHP / 2;
                else if (creep.Entity.Model.Id == Moth) field.Kill(creep.Id);
        }
        Assert.True(field.Uses.Count(use => use.ActionId == mask.ActionId) > 1);
    }

    /// <summary>It takes three knocks, and a Sprout would double them.</summary>
    [Fact]
    public void NoLampGrows()
    {
        var field = new EmptyField(Anvil, FVector.Zero);
        uint lamp = field.AddCreep(Lamp, new(0, 9)), sprout = field.AddCreep(Sprout, new(2, 9));
        field.Start(EmptyField.ActionOf("sprout/overgrow"), sprout, lamp, default, isQuickCast: false);
        Step(field, 20);
        Assert.Equal(3u, field.World.Find<UnitState>(lamp)!.Stats.MaxHP);
    }

    [Fact]
    public void ThistleIsSeenToFallThoughSheHasVanished()
    {
        var field = new EmptyField(Thistle, FVector.Zero);
        field.Start(EmptyField.ActionOf("thistle/vanish"), field.Hero.Id, field.Hero.Id, default, isQuickCast: false);
        Step(field, 10);
        field.Kill(field.Hero.Id);
        Step(field, 5);
        var effects = new List<EffectInstance>();
        field.Hero.CollectEffects(effects);
        Assert.DoesNotContain(effects, static effect => effect.Data is HideMeshData);
    }

    /// <summary>It would come back from somebody who is gone at once.</summary>
    [Theory]
    [InlineData(Sparrow, "sparrow/skippingArrow")]
    [InlineData(Chime, "chime/ringingNote")]
    public void WhatSkipsFromFoeToFoeGoesOnFromWhomItHasKilled(uint hero, string skill)
    {
        var field = new EmptyField(hero, FVector.Zero);
        uint first = field.AddCreep(Pebble, new(0, 3)), second = field.AddCreep(Pebble, new(0, 5));
        field.World.Find<UnitState>(first)!.Hp.CurrentHP = 1;
        field.Start(EmptyField.ActionOf(skill), field.Hero.Id, first, default, isQuickCast: false);
        Step(field, 40);
        Assert.Contains(field.Damage, hit => hit.TargetId == second);
    }

    /// <summary>Some poison or burn as well, and each wound counts.</summary>
    [Fact]
    public void SewnFoesShareAboutAsMuchOfABlowWhoeverStrikes()
    {
        double ofAnvil = SharedOfABlow(Anvil);
        Assert.All(EmptyField.Records.TableOf(typeof(HeroMstData))!.Ids,
            hero => Assert.InRange(SharedOfABlow(hero), ofAnvil / 2, ofAnvil * 2));
    }

    /// <param name="hero">Strikes a foe whom another one has sewn, again and again.</param>
    static double SharedOfABlow(uint hero)
    {
        var stitch = EmptyField.ActionOf("loom/runningStitch");
        var field = new EmptyField(EmptyField.FindOwner<HeroMstData>(stitch), FVector.Zero, hero);
        uint foe = field.AddCreep(StrawPost, new(0, 2)), friend = field.Friend.Id;
        field.Start(stitch, field.Hero.Id, 0, new(0, 5), isQuickCast: false);
        Step(field, 20);
        int before = field.Damage.Count;
        field.Friend.Position.Set(new(1, 2));
        field.Start(field.Friend.CurrentAutoAttack!, friend, foe, default, isQuickCast: false);
        Step(field, 60);
        var shared = field.Damage.Skip(before).Where(hit => hit.ActionId == stitch.ActionId);
        return shared.Sum(hit => (double)hit.Damage) / field.Uses.Count(use => use.OwnerId == friend);
    }

    /// <summary>Some also poison, which goes on while the next ones strike.</summary>
    [Fact]
    public void EachBlowChargesTheUltimateOnce()
    {
        var faults = new List<string>();
        foreach (var hero in EmptyField.Records.TableOf(typeof(HeroMstData))!.Records.Cast<HeroMstData>())
        {
            var field = new EmptyField(hero.Id, FVector.Zero);
            uint id = field.Hero.Id, foe = field.AddCreep(StrawPost, new(0, 2));
            if (field.Hero.Resources.Values.ToArray().OfType<UltimateResource>().FirstOrDefault() is null) continue;
            var blow = field.Hero.CurrentAutoAttack!;
            field.Start(blow, id, foe, default, isQuickCast: false);
            Step(field, 60);
            var charge = field.Hero.Resources.Values.ToArray().OfType<UltimateResource>().First().Charge;
            var once = blow.HitCharge < FInt.Zero ? field.World.Logic.GameData.UltimateChargePerHit : blow.HitCharge;
            if (charge == FInt.Zero || charge > once * field.Uses.Count)
                faults.Add(EmptyField.Content.Fault(blow, "", $"{field.Uses.Count} blows charge {charge}, and one {once}"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>It would take the whole charge for nothing.</summary>
    [Theory]
    [InlineData("anvil/anvilDrop")]
    [InlineData("thistle/bloom")]
    [InlineData("quill/lastPage")]
    [InlineData("lantern/openFlame")]
    [InlineData("tide/springTide")]
    [InlineData("loom/greatSeam")]
    [InlineData("chime/fullPeal")]
    public void NothingEndsAnUltimateWhileItsHeroCannotBeHurt(string name)
    {
        var skill = EmptyField.ActionOf(name);
        var field = new EmptyField(EmptyField.FindOwner<HeroMstData>(skill), FVector.Zero);
        uint id = field.Hero.Id;
        field.Start(skill, id, skill.TargetSelf == null ? 0 : id, new(0, 3), isQuickCast: false);
        Step(field, 3);
        var command = new PlayerActionData(EmptyField.Records, 0, id, 1, id, default, field.World.Tag);
        new StunEffectData { Duration = 400 }.Apply(field.World, new(field.World, command));
        field.Step();
        Assert.Equal(skill.ActionId, (field.Hero.Running as ActionStateInstance)?.ActionId);
    }

    /// <summary>Buffs and debuffs end when the hero falls and when the next level begins.</summary>
    [Fact]
    public void NothingThatASkillDoesToItsHeroGoesOnWithoutTheRest()
    {
        var faults = new List<string>();
        foreach (var skill in EmptyField.Actions.Where(action => action.Name.Length > 0))
        {
            uint hero = EmptyField.FindOwner<HeroMstData>(skill);
            if (hero == 0 || skill.TargetSelf == null) continue;
            string all = EffectsOf(skill, hero, clears: false), left = EffectsOf(skill, hero, clears: true);
            if (left != "" && left != all) faults.Add(EmptyField.Content.Fault(skill, "", $"of {all} only this goes on:{left}"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static string EffectsOf(ActionData skill, uint heroId, bool clears)
    {
        var field = new EmptyField(heroId, FVector.Zero);
        field.Start(skill, field.Hero.Id, field.Hero.Id, default, isQuickCast: false);
        Step(field, 20);
        if (clears) field.Hero.ClearEffects();
        Step(field, 2);
        var effects = new List<EffectInstance>();
        field.Hero.CollectEffects(effects);
        return string.Concat(effects.Where(effect => effect.Context.ActionId == skill.ActionId).Select(effect => " " + effect.Data.GetType().Name));
    }

    /// <summary>Players press skills between two blows, and hardly anybody lets go of the stick meanwhile.</summary>
    [Fact]
    public void EverySkillStrikesInTheMidstOfAFight()
    {
        var faults = new List<string>();
        foreach (var skill in EmptyField.Actions.Where(action => action.Name.Length > 0))
        {
            uint hero = EmptyField.FindOwner<HeroMstData>(skill);
            if (hero != 0 && Strikes(skill, hero, inFight: false) && !Strikes(skill, hero, inFight: true))
                faults.Add(EmptyField.Content.Fault(skill, "", "it does nothing if its hero has struck before and is steered on"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static bool Strikes(ActionData skill, uint heroId, bool inFight)
    {
        var field = new EmptyField(heroId, FVector.Zero);
        uint id = field.Hero.Id, foe = field.AddCreep(StrawPost, new(0, 3));
        var walk = EmptyField.Records.GetData<ActionData>(field.Hero.MoveActionId)!;
        if (inFight) field.Start(field.Hero.CurrentAutoAttack!, id, foe, default, isQuickCast: false);
        Step(field, 3);
        _ = new[] { foe, 0u, id }.Any(aim => field.Start(skill, id, aim, new(0, 3), isQuickCast: false));
        for (int i = 0; i < 40; i++)
        {
            field.Step();
            if (inFight) field.Start(walk, id, 0, field.Hero.Position.End + FVector.Up, isQuickCast: false);
        }
        return field.Damage.Any(hit => hit.ActionId == skill.ActionId);
    }

    [Fact]
    public void EverySkillThatIsPressedInADodgeFollowsIt()
    {
        var faults = new List<string>();
        foreach (var hero in EmptyField.Records.TableOf(typeof(HeroMstData))!.Records.Cast<HeroMstData>())
            foreach (uint id in hero.ActiveSkillIds)
                if (!FollowsADodge(EmptyField.Records.GetData<ActionData>(id)!, hero.Id))
                    faults.Add(EmptyField.Content.Fault(EmptyField.Records.GetData<ActionData>(id)!, "", "its hero forgets it"));
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static bool FollowsADodge(ActionData skill, uint heroId)
    {
        var field = new EmptyField(heroId, FVector.Zero);
        uint id = field.Hero.Id, foe = field.AddCreep(StrawPost, new(0, 4));
        foreach (var resource in field.Hero.Resources.Values) resource.Refill();
        field.Start(EmptyField.Records.GetData<ActionData>(field.Hero.DodgeActionId)!, id, 0, new(1, 0), isQuickCast: false);
        Step(field, 3);
        field.Press(skill.ActionId, skill.TargetSelf != null ? id : foe);
        for (int i = 0; i < 10; i++)
        {
            field.Step();
            if (field.Hero.Running is ActionStateInstance running && running.ActionId == skill.ActionId) return true;
        }
        return false;
    }

    /// <summary>Hardly anybody lets go of the stick for it.</summary>
    [Fact]
    public void ADodgeThatIsPressedInASkillFollowsItThoughTheHeroIsSteered()
    {
        var faults = new List<string>();
        foreach (var skill in EmptyField.Actions.Where(action => action.Name.Length > 0))
        {
            uint hero = EmptyField.FindOwner<HeroMstData>(skill);
            if (hero != 0 && !IsFollowedByADodge(skill, hero)) faults.Add(EmptyField.Content.Fault(skill, "", "its hero forgets to dodge"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static bool IsFollowedByADodge(ActionData skill, uint heroId)
    {
        var field = new EmptyField(heroId, FVector.Zero);
        uint id = field.Hero.Id, dodge = field.Hero.DodgeActionId, foe = field.AddCreep(StrawPost, new(0, 4));
        _ = new[] { foe, 0u, id }.Any(aim => field.Start(skill, id, aim, new(0, 4), isQuickCast: false));
        Step(field, 3);
        field.Press(dodge, 0, new(9, 0));
        for (int i = 0; i < 150; i++)
        {
            field.Step();
            if (field.Hero.Running is ActionStateInstance running && running.ActionId == dodge) return true;
            field.Press(field.Hero.MoveActionId, 0, new(-150, 0));
        }
        return false;
    }

    [Fact]
    public void HeroesChangeTheirPaceThoughSomebodySlowsThem()
    {
        var faults = new List<string>();
        foreach (var skill in EmptyField.Actions.Where(action => action.Name.Length > 0))
        {
            uint hero = EmptyField.FindOwner<HeroMstData>(skill);
            if (hero != 0 && PaceAfter(skill, hero, slowed: 500) != PaceAfter(skill, hero, slowed: 0))
                faults.Add(EmptyField.Content.Fault(skill, "", "it doesn't change the pace of a hero who is slowed as he begins"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <param name="slowed">Milliseconds from the start.</param>
    static FInt PaceAfter(ActionData skill, uint heroId, uint slowed)
    {
        var field = new EmptyField(heroId, FVector.Zero);
        uint id = field.Hero.Id;
        var command = new PlayerActionData(EmptyField.Records, 0, id, 1, id, default, field.World.Tag);
        new MoveSpeedModifierEffectData { Percentage = 70, Milliseconds = slowed }.Apply(field.World, new(field.World, command));
        Step(field, 1);
        field.Start(skill, id, id, default, isQuickCast: false);
        Step(field, 20);
        return field.Hero.Stats.MoveSpeedModifier;
    }
}
