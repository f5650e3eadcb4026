using System.Globalization;
using KelGameLogic;
using Tamrel.Vorsk.GameData.Model;
using Vorsk.Client;
using Vorsk.Engine;

/// <summary>
/// Plays the missions with heroes on auto-play and nobody watching, to see whether each is as hard and as long as it should be,
/// and whether the heroes are a match for each other.
/// </summary>
static class MissionRuns
{
    const int Runs = 100, TeamSize = 3;
    const uint MostSteps = 20 * 300, LongFinish = 20 * 5;

    /// <summary>Its foes wait until the player does what he is taught.</summary>
    const uint ProvingYard = 1190;

    /// <param name="arguments">The missions' ids; all others than the first lesson when there are none.</param>
    public static void Run(string[] arguments)
    {
        LogicLog.Init(new FaultLog());
        var data = new ClientMstDataManager { GDDataPath = ContentFolder.Get(GameUtilities.MstDataFolderName) };
        data.Load();
        var options = RunOptions.Read(arguments, data);
        uint[] heroes = [.. data.TableOf(typeof(HeroMstData))!.Ids.Where(id =>
            data.TableOf(typeof(HeroMstData))!.NameOf(id)?.Contains('/') == false)];
        var damage = heroes.ToDictionary(hero => hero, _ => new List<double>());
        foreach (uint id in data.TableOf(typeof(MissionData))!.Ids)
        {
            if (options.Missions.Length == 0 ? id == ProvingYard : !options.Missions.Contains(id)) continue;
            var battles = RunAll(heroes, (team, run) => new(data, id, options.CreateRoom(data, id, team, autoPlay: false), run));
            Print($"mission {id}: {Sum(battles)}");
            if (UIDatamanager.Instance.Tables.GetMissionOfBattle(id) is { Type: MissionTypes.Showdown })
            {
                string together = Sum(RunAll(heroes, (team, run) =>
                    new(data, id, TrialRoom.CreateTogether(data, id, team), run)));
                Print($"  by three players: {together}");
            }
            foreach (var share in battles.SelectMany(battle => battle.DamagePerSecond)) damage[share.Key].Add(share.Value);
        }
        var means = damage.ToDictionary(hero => hero.Key, hero => hero.Value.DefaultIfEmpty(0).Average());
        double median = means.Values.Order().ElementAt(heroes.Length / 2);
        foreach (uint hero in heroes) Print($"hero {hero}: {means[hero] / median:0.00} of the median damage");
    }

    static Battle[] RunAll(uint[] heroes, Func<uint[], int, Battle> fight) =>
        [.. ParallelEnumerable.Range(0, Runs).AsOrdered().Select(run => fight(PickTeam(heroes, run), run))];

    static string Sum(Battle[] battles)
    {
        int late = battles.Count(battle => battle.IsTimeOut), stuck = battles.Count(battle => battle.IsStuck);
        return $"won {battles.Count(battle => battle.IsWon)}/{Runs}, {battles.Average(battle => battle.Seconds):0} s"
            + (late > 0 ? $", {late} out of time" : "") + (stuck > 0 ? $", {stuck} of them with no foe left" : "");
    }

    static void Print(FormattableString line) => Console.WriteLine(line.ToString(CultureInfo.InvariantCulture));

    /// <summary>Four battles have each hero once; the next four mix them anew.</summary>
    static uint[] PickTeam(uint[] heroes, int run)
    {
        int teams = heroes.Length / TeamSize;
        uint[] order = [.. heroes];
        new Random(run / teams).Shuffle(order);
        return order[(run % teams * TeamSize)..][..TeamSize];
    }

    sealed class Battle
    {
        /// <summary>Of each hero while it was on the field, in attacks of a hero of its level.</summary>
        public Dictionary<uint, double> DamagePerSecond { get; } = [];

        public bool IsWon { get; }
        public bool IsTimeOut { get; }

        /// <summary>The time was up though no foe had been left for a while.</summary>
        public bool IsStuck { get; }

        public double Seconds { get; }

        /// <param name="delay">
        /// So many steps the heroes hesitate. Else battles that begin with the same one would be the same.
        /// </param>
        public Battle(MstDataManager data, uint mission, BattleRoomInfoData room, int delay)
        {
            uint level = TrialRoom.RecommendedLevel(data, mission);
            var battle = new GameLogicFacade(data);
            battle.StartBattle(room, snapshotCount: 4);
            var steps = room.PlayerInfoDataList.SelectMany(player => player.HeroList).ToDictionary(hero => hero.HeroID, _ => 1);
            uint lastFoe = 0;
            while (battle.IsRunning && battle.CurrentStep < MostSteps)
            {
                battle.StepTo(battle.ServerStep++);
                if (battle.Current.Objects.ToArray().Any(item => item is CreepState { IsDead: false, TeamId: Teams.Foes }))
                    lastFoe = battle.CurrentStep;
                foreach (var player in battle.Players)
                {
                    var state = battle.Current.Find<PlayerState>(player.Id)!;
                    steps[battle.GetHeroId(state.SelectedHeroId)]++;
                    state.WillNotContinue = true;
                    if (!state.IsAutoBattle && battle.CurrentStep > battle.Current.Mission.LevelStartTag + delay
                        && battle.Current.Mission.IsLevelRunning) LetFight(battle, player);
                }
            }
            IsWon = battle.Result > LogicResult.LOGIC_RESULT_FAILED;
            IsTimeOut = !IsWon && (battle.IsRunning || battle.Outcome == BattleOutcome.TIME_OUT);
            IsStuck = IsTimeOut && battle.CurrentStep > lastFoe + LongFinish;
            Seconds = battle.CurrentStep * GameLogicFacade.StepMilliseconds / 1000.0;
            foreach (var (hero, statistics) in StatisticReport.Build(battle).Heroes)
                if (steps[hero] > 1) DamagePerSecond[hero] = statistics.TotalDamage / (steps[hero] * (1.0 + level));
        }

        static void LetFight(GameLogicFacade battle, PlayerEntity player)
        {
            uint step = battle.ServerStep;
            battle.Inbox.Add(new(battle.Data, player.AutoPlayOnAction!.ActionId, player.Id, player.Id, 0, default, step, step,
                isQuickCast: false));
        }
    }

    /// <summary>Tells each fault of the records or the battle once.</summary>
    sealed class FaultLog : LogicLog
    {
        readonly HashSet<string> told = [];

        public override void LogError(string text)
        {
            lock (told)
                if (told.Add(text)) Console.WriteLine(text);
        }
    }
}
