using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class ActorTests : IDisposable
{

    readonly ClientFixture client = new();
    public void Dispose() => client.Dispose();

    [Fact]
    public void EverybodyOnTheFieldIsShownAndTheBattleNeverNotices()
    {
        GameLogicFacade shown = StartBattle(), alone = StartBattle();
        var actors = client.Scene.Templates.Create("effects/actors/Actors").Get<BattleActors>()!;
        actors.Begin(shown);
        var seen = new HashSet<Type>();
        for (uint tag = 1; tag <= 400 && shown.IsRunning; tag++)
        {
            shown.StepTo(shown.ServerStep++);
            alone.StepTo(alone.ServerStep++);
            actors.OnStep(shown.Current);
            actors.OnFrame(shown.Current, 0.5f);
            client.Frame(0.05f);
            foreach (var item in shown.Current.Objects)
                if (item is UnitState or ProjectileState or IndicatorEntityState)
                    seen.Add(Assert.IsAssignableFrom<ClientObjectStateController>(actors.Find(item.Id)).GetType());
            if (tag % 100 == 0) Assert.Equal(GameStateDigest.Of(alone.Current).Json, GameStateDigest.Of(shown.Current).Json);
        }
        Assert.Equal([typeof(IndicatorController), typeof(ProjectileController), typeof(UnitController)],
            seen.OrderBy(type => type.Name));
        Assert.Empty(client.Errors);
    }

    [Fact]
    public void TheLooksNameOnlyActionsAndMovesThatTheirFightersHave()
    {
        var data = BattleData.Load();
        var actions = data.TableOf(typeof(ActionData))!;
        var names = actions.Ids.Select(actions.NameOf).ToHashSet();
        var figure = client.Scene.Templates.Create("hero_101_bundle").GetInChildren<Figure>()!;
        foreach (string file in client.Scene.Templates.Names.Where(name => name.StartsWith("effects/fighters/",
            StringComparison.Ordinal)))
        {
            var look = client.Scene.Templates.Load<FighterLook>(file);
            figure.Model = look.Figure;
            foreach (string move in look.Skills.SelectMany(static skill => skill.Moves.Append(skill.Motion)))
                Assert.True(move == "" || figure.Get<Animator>()!.Has(move), $"{file} has an unknown move '{move}'");
            string fighter = file.Split('/')[^1];
            if (fighter == "everybody") continue;
            string[] owners = look.Of is [] ? [fighter] : look.Of;
            foreach (string action in look.Skills.SelectMany(skill => skill.Of))
                Assert.True(owners.Any(owner => names.Contains($"{owner}/{action}")),
                    $"{file} has a look for '{action}', which nobody does");
        }
    }

    [Fact]
    public void WhoDoesntKnowAMoveStandsAndTheLogTellsIt()
    {
        var hero = client.Scene.Templates.Create("hero_101_bundle");
        Assert.Equal("idle", new MovePlayer(hero.GetInChildren<Animator>()!).Find("leep")!.Name);
        Assert.Contains("does not have animation leep", Assert.Single(client.Errors));
    }

    [Fact]
    public void AFallenFoeDissolvesUnlessTheBattleTakesItsDeathBack()
    {
        var battle = StartBattle();
        var actors = client.Scene.Templates.Create("effects/actors/Actors").Get<BattleActors>()!;
        actors.Begin(battle);
        EntityState[] creeps = [];
        EntityState? fallen = null;
        while (fallen == null)
        {
            battle.StepTo(battle.ServerStep++);
            fallen = creeps.FirstOrDefault(creep => battle.Current.Find(creep.Id) == null);
            if (fallen != null) break;
            actors.OnStep(battle.Current);
            creeps = [.. battle.Current.Objects.ToArray().OfType<CreepState>()];
        }
        uint id = fallen.Id;
        var body = actors.Find(id)!;
        actors.OnStep(battle.Current);
        Assert.Null(actors.Find(id));

        actors.OnStep(battle.FindState(battle.CurrentStep - 1)!);
        Assert.Same(body, actors.Find(id));

        actors.OnStep(battle.Current);
        client.Frame(0.05f);
        Assert.True(body.Object.ActiveSelf);
        for (int i = 0; i < 40 && ((UnitController)body).Figure.Dissolve == 0; i++) client.Frame(0.05f);
        for (int i = 0; i < 9; i++) client.Frame(0.05f);
        Assert.Equal(0.5f, ((UnitController)body).Figure.Dissolve, 0.05f);
        for (int i = 0; i < 12; i++) client.Frame(0.05f);
        Assert.False(body.Object.ActiveSelf);
    }

    /// <summary>In the showdown, too, which is fought on another land.</summary>
    [Fact]
    public void OneFoeOfALevelCanHaveAFallThatIsSeenAndHeard()
    {
        const uint antler = 8601;
        var battle = StartBattle(antler);
        var level = new MissionLooks(client.Scene.Templates, battle.Data).Find(antler).Level(0);
        var actors = client.Scene.Templates.Create("effects/actors/Actors").Get<BattleActors>()!;
        actors.Begin(battle);
        CreepState? boss = null;
        for (int i = 0; i < 400 && boss is not { IsDead: true }; i++)
        {
            battle.StepTo(battle.ServerStep++);
            boss = battle.Current.Objects.ToArray().OfType<CreepState>().FirstOrDefault();
            boss?.TakeDamage(battle.Current, uint.MaxValue, new ActionContext(battle.Current, PlayerActionData.Empty));
            actors.OnStep(battle.Current);
        }
        for (int i = 0; i < 20; i++)
        {
            battle.StepTo(battle.ServerStep++);
            actors.OnStep(battle.Current);
        }
        Assert.Contains(AudioManager.Instance.Effects,
            effect => level.FallSounds.Any(sound => SoundClip.Find("battle/" + sound) == effect.Source!.Clip));
        var shown = new List<BattleEffect>();
        actors.Effects.Object.GetAll(shown);
        Assert.Contains(shown, effect => level.FallEffects.Contains(effect.Template));
    }

    [Fact]
    public void AHitIsHeardOnceHoweverOftenItsStepRuns()
    {
        var battle = StartBattle();
        var actors = client.Scene.Templates.Create("effects/actors/Actors").Get<BattleActors>()!;
        actors.Begin(battle);
        for (int i = 0; i < 1000 && !IsHitHeard(); i++)
        {
            battle.StepTo(battle.ServerStep++);
            actors.OnStep(battle.Current);
        }
        Assert.True(IsHitHeard());
        AudioManager.Instance.ClearAllEffectSource();
        client.Frame();
        for (uint step = battle.CurrentStep - 2; step <= battle.CurrentStep; step++) actors.OnStep(battle.FindState(step)!);
        Assert.False(IsHitHeard());

        static bool IsHitHeard() => AudioManager.Instance.Effects.Any(
            static effect => effect.Source?.Clip?.Name.StartsWith("hit-", StringComparison.Ordinal) == true);
    }

    /// <summary>An order that came late makes steps run again, and what happened in them anew.</summary>
    [Fact]
    public void AStrikeBeginsOnceHoweverOftenItsStepRuns()
    {
        const uint nobody = 99;
        var battle = StartBattle();
        var actors = client.Scene.Templates.Create("effects/actors/Actors").Get<BattleActors>()!;
        actors.Begin(battle);
        var seen = new HashSet<BattleEffect>();
        for (uint step = 1; step < 300; step++)
        {
            battle.StepTo(step);
            actors.OnStep(battle.Current);
            seen.UnionWith(Effects());
            if (step < 10) continue;
            battle.Inbox.Add(new(battle.Data, actionId: 1, nobody, playerId: 1, targetId: 0, default, step - 2));
            battle.StepTo(step);
            actors.OnStep(battle.Current);
            Assert.Subset(seen, Effects());
        }
        Assert.InRange(seen.Count, 10, int.MaxValue);

        HashSet<BattleEffect> Effects()
        {
            var shown = new List<BattleEffect>();
            actors.Effects.Object.GetAll(shown);
            return [.. shown];
        }
    }

    /// <summary>Until then what remains of it, as a lit lamp, hasn't taken its place.</summary>
    [Fact]
    public void WhoeverIsGoneAtOnceIsThereUntilTheNextFrame()
    {
        var death = new Death();
        death.Begin(fallSeconds: 0, dissolveSeconds: 0);
        Assert.Equal((false, false, 0), (death.HasFallen, death.IsOver, death.Dissolved));
        death.Advance(0.01f);
        Assert.Equal((true, true, 1), (death.HasFallen, death.IsOver, death.Dissolved));
    }

    /// <summary>After an order that came late, steps run again, and the id of a foe can belong to another one.</summary>
    [Fact]
    public void AnotherObjectWithTheSameIdIsShownInItsOwnWay()
    {
        var battle = StartBattle();
        var actors = client.Scene.Templates.Create("effects/actors/Actors").Get<BattleActors>()!;
        actors.Begin(battle);
        CreepState? foe = null;
        for (; foe is null; foe = battle.Current.Objects.ToArray().OfType<CreepState>().FirstOrDefault())
        {
            battle.StepTo(battle.ServerStep++);
            actors.OnStep(battle.Current);
        }
        var (id, team, body) = (foe.Id, foe.TeamId, actors.FindUnit(foe.Id)!);
        uint other = battle.Data.TableOf(typeof(CreepMstData))!.Ids.First(record => record != foe.Entity.Model.Id);
        foe.Ended = true;
        battle.StepTo(battle.ServerStep++);
        battle.Current.AddObject(new CreepEntity(battle, battle.Data.GetData<CreepMstData>(other)!, id, 0, team));
        for (int i = 0; i < 2; i++) battle.StepTo(battle.ServerStep++);
        actors.OnStep(battle.Current);
        actors.OnFrame(battle.Current, 0.5f);
        Assert.Equal(other, ((CreepEntity)actors.FindUnit(id)!.LogicController!).Model.Id);
        for (int i = 0; i < 40; i++) client.Frame(0.05f);
        Assert.False(body.Object.ActiveSelf);
        Assert.Empty(client.Errors);
    }

    /// <summary>The last deed of his other form still waits for the end of a stun.</summary>
    [Fact]
    public void AHeroLooksLikeHimselfWhenHisOtherFormIsOver()
    {
        const uint lantern = 302, openFlame = 312;
        var data = BattleData.Load();
        var battle = new GameLogicFacade(data);
        battle.StartBattle(TrialRoom.Create(data, BattleData.YardGate, [lantern], autoPlay: false), snapshotCount: 4);
        while (!battle.Current.Mission.IsLevelRunning) battle.StepTo(battle.ServerStep++);
        var actors = client.Scene.Templates.Create("effects/actors/Actors").Get<BattleActors>()!;
        actors.Begin(battle);
        uint hero = battle.Heroes[0].Id;
        var context = new ActionContext(battle.Current,
            new PlayerActionData(data, 0, hero, 1, hero, default, battle.CurrentStep));
        new TransformationStateData { HeroId = openFlame, RevertHeroId = lantern, Duration = 500 }.Apply(battle.Current, context);
        new StunEffectData { Duration = 1000 }.Apply(battle.Current, context);
        foreach (bool isChanged in (bool[])[true, false])
        {
            for (int i = 0; i < 8; i++) battle.StepTo(battle.ServerStep++);
            actors.OnStep(battle.Current);
            Assert.Equal((isChanged, true), (actors.FindUnit(hero)!.Get<ModelNodesContainer>()!.IsTransformed,
                battle.Current.Find<HeroState>(hero)!.IsStunned));
        }
    }

    /// <summary>While she cheers, the battle goes on: she comes out beside her foe.</summary>
    [Fact]
    public void ThistleIsSeenToCheerThoughAnAmbushHidHerWhenTheLevelWasDecided()
    {
        const uint thistle = 202, ambush = 20224;
        var data = BattleData.Load();
        var battle = new GameLogicFacade(data);
        battle.StartBattle(TrialRoom.Create(data, BattleData.YardGate, [thistle], autoPlay: false), snapshotCount: 4);
        var actors = client.Scene.Templates.Create("effects/actors/Actors").Get<BattleActors>()!;
        actors.Begin(battle);
        while (!battle.Current.Mission.IsLevelRunning || !battle.Current.Objects.ToArray().OfType<CreepState>().Any()) Show();
        uint hero = battle.Heroes[0].Id, foe = battle.Current.Objects.ToArray().OfType<CreepState>().First().Id;
        var order = new PlayerActionData(data, ambush, hero, 1, foe, default, battle.ServerStep);
        battle.Current.Find(hero)!.OfferNext(order.CreateFirstState(battle.Current, battle.ServerStep), battle.Current);
        for (int i = 0; i < 2; i++) Show();
        Assert.NotEqual(0, actors.FindUnit(hero)!.Figure.Dissolve);
        actors.OnPhase(LevelPhase.Finished, battle.Current);
        for (int i = 0; i < 10; i++) Show();
        Assert.Equal(0, actors.FindUnit(hero)!.Figure.Dissolve);

        void Show()
        {
            battle.StepTo(battle.ServerStep++);
            actors.OnStep(battle.Current);
            actors.OnFrame(battle.Current, 0.5f);
            client.Frame(0.05f);
        }
    }

    /// <summary>Records that need no look of their own.</summary>
    static readonly HashSet<string> shownOtherwise =
    [
        // Flies or lies on the field.
        "ProjectileEffectData", "AngledProjectileEffectData", "IndicatorEffectData", "ObstacleEffectData", "SpawnCreepData",
        "ProjectileFollowStateData", "ProjectileIdleStateData", "ProjectileIdleWithHeightData", "TovikHammerIdleStateData",
        "OvertimeCollideStateData", "RicochetStateData", "UniqueRicochetData", "MoveWithCircleStateData",
        // Numbers, hits and health.
        "PhysicDamageEffectData", "MagicDamageEffectData", "TrueDamageEffectData", "HpPercentDamageEffectData",
        "TrueHpPercentDamageEffectData",
        "HealEffectData", "OverTimeEffectData", "UndyingVigorEffectData", "DamageCapEffectData", "DodgeChanceModEffectData",
        // The figure itself comes and goes.
        "HideMeshData", "CreepDeadStateData",
        // Always beside another one that is shown, or part of the unit for ever.
        "MagicalDamageReductionEffectData", "DeflectionEffectData", "EnhancedDurabilityData", "AugmentStatsEffectData",
        "ObjectsNearbyAttackSpeedModEffectData", "PushbackNoInterruptEffectData", "CC_TO_FLINCH", "NON_EXISTENT",
        "SetCollisionEffectData",
        // The player's buttons and texts.
        "ChangeActionData", "SwitchHeroActionData", "ChargeUltimateData", "IncrementObjectiveCountData", "DescriptionData",
        "ChangeAutoPlayData", "PlayerContinueStateData", "PlayerSwitchHeroStateData",
        // Something else runs inside them, which is seen.
        "RangeCheckStateData", "SelfCollideStateData", "SquareSelfCollideStateData", "SelfCollideWithoutObjectStateData",
        "SelfCollideWithoutObjectRectStateData",
        // Decide what happens next, and take no time.
        "BoolTriggerActionStateData", "NoOfUnitsTriggerActionData", "LevelCompareStateData",
        "BoolTriggerData", "ChanceToTriggerData",
        "CheckMassTriggerData", "EventTriggerEffectData", "HPPercentTriggerEffectData",
        "IsFacingOwnerTriggerData", "IsStayingSameSpotData",
        "MoveSpeedCheckData", "NumberOfEnemiesTriggerData", "ObjectTypeTriggerData", "StackStatusTriggerData", "DispelEffectData",
        "ModifyStackableCapEffectData",
    ];

    [Fact]
    public void AStatusThatBeginsAnewHasItsWholeTimeLeft()
    {
        var battle = StartBattle();
        uint hero = battle.Heroes[0].Id;
        var rhythm = new StackableStatusEffectData { Kind = StatusKind.MOMENTUM, Duration = 1000, MaxStack = 4 };
        for (int i = 0; i < 3; i++)
        {
            for (int step = 0; step < 15; step++) battle.StepTo(battle.ServerStep++);
            var command = new PlayerActionData(battle.Data, 0, hero, 1, hero, default, battle.CurrentStep);
            rhythm.Apply(battle.Current, new ActionContext(battle.Current, command));
        }
        var view = new StatusEffectView();
        view.Begin(new StatusLook());
        view.Update(battle.Current.Find<HeroState>(hero)!.GetStatus(StatusKind.MOMENTUM)!.Items[0], battle.CurrentStep);
        Assert.Equal((1, 0.5f), (view.Left(battle.CurrentStep), view.Left(battle.CurrentStep + 10)));
    }

    [Fact]
    public void EverythingThatABattleCanBringHasALook()
    {
        var data = BattleData.Load();
        var actions = data.TableOf(typeof(ActionData))!;
        var known = client.Scene.Templates.Load<StateLooks>("effects/states").States.Select(look => look.Of)
            .Concat(client.Scene.Templates.Load<StatusLooks>("effects/statuses").Statuses.Select(look => look.Of))
            .Concat(shownOtherwise).ToHashSet();
        var unseen = from action in actions.Ids
                     from record in data.GetData<ActionData>(action)!.Descendants
                     where record is ActionStateData or SkillEffectData && !NamesOf(record).Any(known.Contains)
                     select $"{NamesOf(record).First()} in {actions.NameOf(action)}";
        Assert.Empty(unseen.Distinct());
    }

    /// <summary>
    /// Those by which a look can stand for a record: its status, the class of the state that it makes, and its own class.
    /// </summary>
    static IEnumerable<string> NamesOf(BaseActionData record)
    {
        if (StatusLooks.KindOf(record) is { } status) yield return status.ToString();
        else yield return record.GetType().Name;
        for (var type = record.GetType(); type != null; type = type.BaseType)
        {
            yield return type.Name.Replace("Data", "");
            foreach (var made in type.GetGenericArguments())
                for (var state = made; state != null; state = state.BaseType) yield return state.Name;
        }
    }

    static GameLogicFacade StartBattle(uint mission = BattleData.YardGate)
    {
        var data = BattleData.Load();
        var battle = new GameLogicFacade(data);
        Assert.True(battle.StartBattle(TrialRoom.Create(data, mission, [203, 101, 302],
            autoPlay: true), snapshotCount: 4));
        return battle;
    }
}
