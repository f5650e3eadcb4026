using KelGameLogic;

namespace Vorsk.ContentBuild.Battle;

/// <summary>
/// Looks for what can be packed and loaded but makes no sense: nodes that no graph reaches, records that nobody uses, things that
/// stand outside their field. Each finding names the file, the record and the key.
/// </summary>
sealed class BattleCheck
{
    readonly BattleData data;
    readonly IReadOnlySet<string> texts;
    readonly IReadOnlyCollection<uint[]> skillWays;
    readonly List<string> findings = [];

    BattleCheck(BattleData data, IReadOnlySet<string> texts, IReadOnlyCollection<uint[]> skillWays) =>
        (this.data, this.texts, this.skillWays) = (data, texts, skillWays);

    /// <param name="texts">The keys of all texts.</param>
    /// <param name="skillWays">For each skill the actions of which a hero learns one, beginning with the first he knows.</param>
    public static IReadOnlyList<string> Run(BattleData data, IReadOnlySet<string> texts, IReadOnlyCollection<uint[]> skillWays)
    {
        var check = new BattleCheck(data, texts, skillWays);
        check.FindFaultsOfPreparation();
        check.FindUnreachableNodes();
        check.FindUnusedRecords();
        check.FindUnusedClasses();
        check.FindStrayObjects();
        check.FindWitlessCreeps();
        check.FindUndyingCreeps();
        check.FindLostChasers();
        check.FindShortLeaps();
        check.FindDeafListeners();
        check.FindForgottenWays();
        check.FindSwallowedChanges();
        check.FindCutPushes();
        check.FindFalseWarnings();
        check.FindAimlessEntrances();
        check.FindIgnoredOrders();
        check.FindMissingTexts();
        return check.findings;
    }

    void Add(object record, string key, string message) => findings.Add(data.Fault(record, key, message));

    IEnumerable<object> AllRecords => MstDataManager.TableTypes.SelectMany(type => data.Records.TableOf(type)!.Records);

    IEnumerable<T> All<T>() => data.Records.TableOf(typeof(T))!.Records.Cast<T>();

    /// <summary>The battle tells these when it makes graphs and levels ready.</summary>
    void FindFaultsOfPreparation()
    {
        var log = new FaultList();
        LogicLog.Init(log);
        foreach (var level in All<LevelData>()) Listen(level, level.Prepare);
        foreach (var ai in All<AIMasterData>()) Listen(ai, () => ai.Prepare(data.Records));
        LogicLog.Init(null);

        void Listen(object record, Action prepare)
        {
            log.Faults.Clear();
            prepare();
            foreach (string fault in log.Faults) Add(record, "", fault);
        }
    }

    void FindUnreachableNodes()
    {
        foreach (var flow in All<AIFlowData>()) Walk(flow, flow.Nodes, [flow.EntryNodeId]);
        foreach (var level in All<LevelData>()) Walk(level, level.Nodes, [level.EntryNodeId, level.FinishConditionId]);
        foreach (var ai in All<AIMasterData>()) Walk(ai, ai.Nodes, ai.Phases.Select(phase => phase.TriggerId));

        void Walk(object record, Dictionary<uint, AINodeData> nodes, IEnumerable<uint> entries)
        {
            var open = new Stack<uint>(entries);
            var reached = new HashSet<uint>();
            while (open.TryPop(out uint id))
                if (nodes.TryGetValue(id, out var node) && reached.Add(id))
                    foreach (uint next in node.Links) open.Push(next);
            foreach (uint id in nodes.Keys.Except(reached))
                Add(record, $"nodes.{data.SourceOf(record).NodeName(id)}", "no way leads here");
        }
    }

    /// <summary>
    /// Players choose missions, heroes, their ways of skills and gear; everything else must be needed by one of these.
    /// </summary>
    void FindUnusedRecords()
    {
        var used = new MstReferenceSet().Collect<GameMstData>(1, data.Records);
        foreach (var mission in All<MissionData>()) used.Collect(mission, data.Records);
        foreach (var hero in All<HeroMstData>())
        {
            used.Collect(hero, data.Records);
            foreach (uint skill in hero.ActiveSkillIds) used.Collect<ActionData>(skill, data.Records);
        }
        foreach (uint way in skillWays.SelectMany(ways => ways)) used.Collect<ActionData>(way, data.Records);
        foreach (var gear in All<ActionData>().Where(action => action.Descendants.OfType<AugmentStatsEffectData>().Any()))
            used.Collect(gear, data.Records);
        foreach (var type in MstDataManager.TableTypes)
            foreach (uint id in data.Records.TableOf(type)!.Ids.Except(used.RefsOf(type).Select(reference => reference.Id)))
                Add(data.Records.GetData(type, id)!, "", "nobody uses it");
    }

    void FindUnusedClasses()
    {
        Type[] kinds =
        [
            typeof(ActionStateData), typeof(SkillSetupData), typeof(SkillEffectData), typeof(AINodeData),
            typeof(ActionResourceData), typeof(SharedActionResourceData), typeof(AutoAttackHandleData),
        ];
        foreach (var unused in RecordClasses.All.Where(type => kinds.Any(type.IsAssignableTo)).Except(data.UsedClasses))
            findings.Add($"no record is a {unused.Name}");
    }

    void FindStrayObjects()
    {
        foreach (var level in All<LevelData>())
        {
            var map = new BattleMap(new FVector(level.MapWidth, level.MapHeight));
            foreach (var place in level.HeroStartPositions) Check(place, "heroStartPositions");
            foreach (var (id, node) in level.Nodes)
                if (node is SpawnCreepNodeData wave)
                    foreach (var creep in wave.Creeps) Check(creep.Position, $"nodes.{data.SourceOf(level).NodeName(id)}");

            void Check(FVector place, string key)
            {
                if (!map.IsInsideMap(place, FInt.Zero)) Add(level, key, $"{Text(place)} lies outside the field");
                foreach (var wall in level.Obstacles.Where(wall =>
                    FVector.CircleIntersectsPolygon(place, FInt.Epsilon, wall.Points)))
                    Add(level, key, $"{Text(place)} lies in the wall '{wall.Name}'");
            }
        }

        static string Text(FVector place) =>
            $"[{place.x.RawValue / (double)FInt.OneRaw:0.##}, {place.y.RawValue / (double)FInt.OneRaw:0.##}]";
    }

    /// <summary>A creep that knows no such mood would just stand there.</summary>
    void FindWitlessCreeps()
    {
        foreach (object record in AllRecords)
            foreach (var creep in PartsOf(record).OfType<CreepSpawnData>())
                if (data.Records.GetData<CreepMstData>(creep.CreepId) is { AiIds: [_, ..] wits } model && creep.AiIndex >= wits.Length)
                    Add(record, "aiIndex", $"{data.SourceOf(model).Name} has no wits {creep.AiIndex}");
    }

    /// <summary>What a creep does when it dies must outrank whatever it was doing, or it fights on without health.</summary>
    void FindUndyingCreeps()
    {
        foreach (var creep in All<CreepMstData>())
            if (data.Records.GetData<ActionData>(creep.DeathActionId) is { } death
                && death.TargetSelf?.StateType != ObjectStateType.DIE)
                Add(death, "targetSelf.stateType", "a creep can only die in a state of type DIE");
    }

    /// <summary>A chaser remembers where its target was only if its record says so.</summary>
    void FindLostChasers()
    {
        foreach (var action in All<ActionData>())
        {
            ActionStateData?[] againstUnits = [action.TargetHero, action.TargetCreepFriend, action.TargetCreepEnemy];
            if (againstUnits.OfType<ActionStateData>().SelectMany(PartsOf).OfType<MoveWithSpeedStateData>()
                .Any(move => move is { ContinuesToLastTargetPosition: false, LocksTargetPosition: false }))
                Add(action, "continuesToLastTargetPosition", "who loses his target would walk to the middle of the field");
        }
    }

    /// <summary>A projectile that leaps at once finds nobody farther away than a leap.</summary>
    void FindShortLeaps()
    {
        foreach (var action in All<ActionData>())
            if (PartsOf(action).OfType<ProjectileEffectData>().Select(shot => shot.State).OfType<BouncingStateData>()
                .Any(leap => leap.BounceRange < action.MaxRange))
                Add(action, "reach", "the projectile doesn't get as far as this");
    }

    void FindDeafListeners()
    {
        const LogicEventType ofAnyAction = LogicEventType.OnCastEnd | LogicEventType.OnReceiveDamage;
        // The battle tells these by itself, records the others.
        var told = LogicEventType.OnActionStart | LogicEventType.OnActionInterrupted | LogicEventType.OnActionDoDamage
            | LogicEventType.OnReceiveDamage | LogicEventType.OnActionKill | LogicEventType.OnBlockUltiCharge;
        foreach (var report in AllRecords.SelectMany(PartsOf).OfType<LogicEventSetupData>()) told |= report.Event;
        foreach (object record in AllRecords)
            foreach (var listener in PartsOf(record).OfType<LogEventListenerData>())
            {
                if (listener.ActionIds.Length == 0 && (listener.Event & ofAnyAction) == 0)
                    Add(record, "", $"a listener for {listener.Event} names no actions, so it hears nothing");
                if ((listener.Event & ~told) != 0) Add(record, "", $"nothing ever reports {listener.Event & ~told}");
            }
    }

    /// <summary>Who waits for another skill means all ways in which a hero may have learnt it.</summary>
    void FindForgottenWays()
    {
        foreach (object record in AllRecords)
        {
            foreach (var listener in PartsOf(record).OfType<LogEventListenerData>()) Check(record, listener.ActionIds);
            Check(record, [.. PartsOf(record).OfType<ChangeActionData>().Select(change => change.OriginalActionId)]);
        }

        void Check(object record, uint[] named)
        {
            uint own = (record as ActionData)?.ActionId ?? 0;
            foreach (uint[] ways in skillWays.Where(ways => named.Contains(ways[0]) && ways[0] != own))
                foreach (uint way in ways.Except(named))
                    Add(record, "", $"names a skill but not its way {data.SourceOf(data.Records.GetData<ActionData>(way)!).Name}");
        }
    }

    /// <summary>One change of an action takes others in, unless they may stand beside it.</summary>
    void FindSwallowedChanges()
    {
        foreach (object record in AllRecords)
            if (PartsOf(record).OfType<ChangeActionData>().ToArray() is [_, _, ..] changes
                && changes.Any(change => !change.AllowDuplicate))
                Add(record, "allowDuplicate", "only the first of the changes would take place");
    }

    /// <summary>A stun takes the place of a push that is under way, and a push that of a stun which has only just come.</summary>
    void FindCutPushes()
    {
        foreach (object record in AllRecords)
            foreach (var setup in PartsOf(record).OfType<SkillSetupData>())
            {
                if (setup.Effects.SkipWhile(effect => effect is not (PullEffectData or PushWithDecelerationEffectData))
                    .OfType<StunEffectData>().Any())
                    Add(record, "effects", "the stun would end the push at once; it should come first");
                if (setup.Effects.SkipWhile(effect => effect is not StunEffectData)
                    .Any(effect => effect is PullEffectData { FollowUp: null } or PushWithDecelerationEffectData { FollowUp: null }))
                    Add(record, "effects", "who is pushed isn't stunned any more; a followUp of the push can do it again");
            }
    }

    /// <summary>Players step out of the area that they are warned of, so that very one must be struck.</summary>
    void FindFalseWarnings()
    {
        foreach (var action in All<ActionData>())
        {
            var warnings = PartsOf(action).OfType<IndicatorEffectData>().Select(warning => warning.Setup)
                .OfType<ZoneSkillSetupData>().ToArray();
            var struck = PartsOf(action).OfType<ZoneSkillSetupData>().Except(warnings).Select(ShapeOf).ToHashSet();
            if (!warnings.Select(ShapeOf).All(struck.Contains)) Add(action, "", "strikes another area than it warns of");
        }

        static (Type, FInt, FInt, FInt, FInt?) ShapeOf(ZoneSkillSetupData area) => (area.GetType(), area.GetRadius(0),
            area.GetInnerRadius(0), area.Rotation, (area as FanSkillSetupData)?.GetAngle(0));
    }

    /// <summary>Heroes who change places aren't aimed at anybody.</summary>
    void FindAimlessEntrances()
    {
        foreach (var hero in All<HeroMstData>())
            foreach (uint id in (uint[])[hero.SwitchInActionId, hero.SwitchOutActionId])
                if (data.Records.GetData<ActionData>(id) is { TargetAnywhere: { } change } action
                    && change.Children.OfType<SingleTargetSkillSetupData>()
                        .Any(setup => (setup.Targets & (TargetKind.Self | TargetKind.Grid)) == 0))
                    Add(action, "does", "there is no target that this could reach");
    }

    /// <summary>A walking hero does nothing that is weaker than his walk.</summary>
    void FindIgnoredOrders()
    {
        foreach (var action in All<ActionData>().Where(action => skillWays.Any(ways => ways.Contains(action.ActionId))
            || All<HeroMstData>().Any(hero => hero.IsAutoAttackAction(action.ActionId))))
            if (new[] { action.TargetCreepEnemy, action.TargetGrid, action.TargetSelf }
                .Any(state => state is { StateType: > ObjectStateType.MOVING }))
                Add(action, "stateType", "heroes ignore this order while they walk; it should begin with MOVING");
    }

    /// <summary>A record and all that it holds, without the records that it only names.</summary>
    static IEnumerable<object> PartsOf(object record) => MstMemberTable.For(record.GetType()).ReferringMembers
        .Where(member => member.ReferencedClass == null).SelectMany(member => member.GetElements(record)).SelectMany(PartsOf)
        .Prepend(record);

    sealed class FaultList : LogicLog
    {
        public List<string> Faults { get; } = [];

        public override void LogError(string text) => Faults.Add(text);
    }

    void FindMissingTexts()
    {
        foreach (var action in All<ActionData>())
        {
            Look("name", action.Name);
            Look("shortDescription", action.ShortDescription);

            void Look(string key, string text)
            {
                if (text.Length > 0 && !texts.Contains(text)) Add(action, key, $"there is no text '{text}'");
            }
        }
    }
}
