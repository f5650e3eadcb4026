using System.Globalization;
using KelGameLogic;
using Vorsk.Client;
using Vorsk.Engine;

/// <summary>
/// Plays missions as different hands would, to see what they teach: who only presses the attack key, who presses all buttons, who
/// also walks out of red ground, and who plays well. A line for each of them has stars, seconds and the most foes near the hero,
/// for several teams.
/// </summary>
static class HandRuns
{
    const uint Player = 1, MostSteps = 20 * 300;
    const int FirstMission = 1101, FirstMissions = 5;
    const float Near = 5;

    /// <summary>The first heroes of new players in each order, and others.</summary>
    static readonly uint[][] teams =
        [[101, 301, 401], [401, 101, 301], [301, 401, 101], [201, 102, 303], [103, 202, 403], [203, 402, 101]];

    /// <param name="arguments">The missions' ids; the first five when there are none.</param>
    public static void Run(string[] arguments)
    {
        var data = new ClientMstDataManager { GDDataPath = ContentFolder.Get(GameUtilities.MstDataFolderName) };
        data.Load();
        var options = RunOptions.Read(arguments, data);
        uint[] ids = options.Missions;
        if (ids.Length == 0) ids = [.. Enumerable.Range(FirstMission, FirstMissions).Select(static id => (uint)id)];
        foreach (uint mission in ids)
            foreach (var habits in (Habits[])[Habits.Attack, Habits.Buttons, Habits.Walking, Habits.Skilled])
            {
                var runs = teams.AsParallel().AsOrdered().Select(team =>
                    Fight(data, options.CreateRoom(data, mission, team, autoPlay: false), habits));
                Console.WriteLine($"mission {mission}, {habits.Name,-13} {string.Join("   ", runs)}");
            }
    }

    static string Fight(MstDataManager data, BattleRoomInfoData room, Habits habits)
    {
        var battle = new GameLogicFacade(data);
        battle.StartBattle(room, snapshotCount: 4);
        var hand = new Hand(battle, habits);
        int most = 0;
        while (battle.IsRunning && battle.CurrentStep < MostSteps)
        {
            hand.Play();
            most = Math.Max(most, FoesNear(battle.Current));
        }
        uint seconds = battle.CurrentStep * GameLogicFacade.StepMilliseconds / 1000;
        return string.Create(CultureInfo.InvariantCulture, $"{(int)battle.Result}* {seconds,3} s {most}");
    }

    static int FoesNear(GameState state)
    {
        if (state.Find<PlayerState>(Player)?.SelectedHero(state) is not { } hero) return 0;
        int near = 0;
        foreach (var item in state.Objects)
        {
            if (item is not CreepState { IsDead: false } foe || foe.TeamId == hero.TeamId) continue;
            if (FVector.Distance(foe.Position.End, hero.Position.End).ToFloat() < Near) near++;
        }
        return near;
    }
}
