using Core;
using Vorsk.Client;
using Vorsk.Engine;
using Vorsk.Engine.Tests;
using Vorsk.Game;
using static Core.TutorialComponents;
using static Vorsk.Lessons.Tests.Pupil;

namespace Vorsk.Lessons.Tests;

/// <summary>New players come through all lessons, whatever happens to them, and are given everything once.</summary>
[Collection("Window")]
public sealed class LessonsTests(OffscreenWindow screen) : IDisposable
{
    const int Crate = 399001;

    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void WhoeverEndsTheGameInAnyStepGoesOnBeforeIt() => screen.Run(window =>
    {
        // Each of the first two battles begins anew, in whichever of its steps the game ends.
        TutorialComponents[] steps =
            [MISSION_T0_SKILL_TUTORIAL, MISSION_T1_WAIT_FOR_BATTLE_FINISH,
                .. Enum.GetValues<TutorialComponents>().Where(static step => step >= DLCDOWNLOAD), END];
        var last = steps[0];
        foreach (var step in steps)
        {
            using var game = new PlayedGame(window, folder, lessons: true);
            var pupil = new Pupil(game);
            pupil.Begin();
            game.Until(static () => App.Tutor.IsTutorialFlowRunning, "lessons");
            Assert.True(App.Tutor.IsCurrentStepBefore($"{last}", checkEqualTo: true),
                $"After {last} he goes on at {Pupil.Step}.");
            pupil.Until(step);
            if (step == END) Finish(game, pupil);
            last = step;
        }
    });

    [Fact]
    public void WhoeverPressesAnythingComesThroughToo() => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder, lessons: true);
        var pupil = new Pupil(game) { Stubbornness = 6 };
        pupil.Begin();
        pupil.Until(END);
        Finish(game, pupil);
    });

    [Fact]
    public void WhoeverHasASlowServerComesThroughToo() => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder, lessons: true);
        // Hundreds of frames, in which he presses whatever he may.
        game.Mischief.Slowness = TimeSpan.FromSeconds(0.3);
        var pupil = new Pupil(game);
        pupil.Begin(DLCDOWNLOAD);
        pupil.Until(END);
        Finish(game, pupil);
    });

    [Theory]
    [InlineData(MISSION_T0_WAIT_FOR_BATTLE_START, "broken off")]
    [InlineData(MISSION_T0_WAIT_FOR_BATTLE_START, "lost")]
    [InlineData(MISSION_T1_PREDIALOGUE_BEGIN, "broken off")]
    [InlineData(MISSION_T1_PREDIALOGUE_BEGIN, "lost")]
    public void ALostBattleLeadsOn(TutorialComponents start, string end) => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder, lessons: true);
        var pupil = new Pupil(game) { IsIdle = true };
        pupil.Begin(start);
        game.Until(static () => ClientManager.Instance is { ClientTag: > 100 }, "a battle");
        if (end == "lost") game.Fall();
        else ClientManager.Instance!.ForceStopGame();
        bool isYard = start == MISSION_T0_WAIT_FOR_BATTLE_START;
        pupil.Until(isYard ? MISSION_T1_PREDIALOGUE_BEGIN : DLCDOWNLOAD);
        pupil.IsIdle = false;
        pupil.Until(TEAM_MANAGEMENT_SELECT_RECRUIT_HERO);
    });

    [Theory]
    [InlineData(0.5f, false, false)]
    [InlineData(75, false, true)]
    [InlineData(0.5f, true, true)]
    [InlineData(20, true, false)]
    public void QuickAndSlowPupilsWinTheYardUnhurt(float reaction, bool hasFingers, bool isUpright) => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder, lessons: true);
        if (Vorsk.Engine.Interface.Current.IsUpright != isUpright) game.Turn();
        var pupil = new Pupil(game);
        pupil.Fighter = hasFingers ? new Fingers(game, reaction) : new LessonPupil(game.Input, reaction);
        pupil.Begin();
        uint least = 100;
        bool hasWon = false;
        game.Until(static () => App.Tutor.IsTutorialFlowRunning, "lessons");
        App.EventSystem.Subscribe(ConstEvents.Battle_Finish, (_, _, told) => hasWon = told is [_, true, ..]);
        pupil.Until(() =>
        {
            if (!HasReached(MISSION_T0_WAIT_FOR_BATTLE_FINISH) && ClientManager.Instance?.CurrentSelectedHeroState is { } hero)
                least = Math.Min(least, hero.HpPercent);
            return HasReached(MISSION_T1_PREDIALOGUE_BEGIN);
        }, "the boss");
        Assert.True(hasWon && least > 80, $"won: {hasWon}, least health {least} % after {pupil}");
    });

    [Fact]
    public void WhoeverHasDodgedDoesNotWaitLong() => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder, lessons: true);
        var pupil = new Pupil(game);
        pupil.Begin();
        pupil.Until(MISSION_T0_DODGE_TUTORIAL);
        pupil.Until(static () => Says("Acknowledgement"), "praise");
        uint dodged = ClientManager.Instance!.ClientTag;
        pupil.Until(MISSION_T0_ATTACK_TUTORIAL);
        Assert.InRange(ClientManager.Instance.ClientTag - dodged, 0u, 140u);
    });

    [Fact]
    public void TheFirstBlowIsPraisedAndThenHeMayWalk() => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder, lessons: true);
        var pupil = new Pupil(game);
        pupil.Begin();
        pupil.Until(MISSION_T0_ATTACK_TUTORIAL);
        game.Player = null;
        foreach (var key in (Key[])[Key.J, Key.W, Key.A, Key.S, Key.D]) game.Input.ReleaseKey(key);
        game.Until(() => Says("Instruction"), "the lesson");
        game.Frames(30);
        Assert.Equal(0, Walk());
        Hold(game, Key.J, frames: 1);
        game.Until(() => Says("Acknowledgement"), "praise");
        Assert.True(Walk() < 0);

        float Walk()
        {
            var start = ClientManager.Instance!.CurrentSelectedHeroState!.Position.End;
            Hold(game, Key.S, frames: 50);
            return (ClientManager.Instance.CurrentSelectedHeroState!.Position.End.y - start.y).ToFloat();
        }
    });

    [Fact]
    public void AnUltimateThatReachesNobodyIsNotPraised() => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder, lessons: true);
        var pupil = new Pupil(game);
        var learns = game.Player;
        pupil.Begin();
        pupil.Until(MISSION_T0_ULTIMATE_SKILL_TUTORIAL);
        game.Player = null;
        game.Until(() => Says("Instruction"), "the lesson");
        ClientManager.Instance!.CurrentSelectedHeroState!.Position.Set(new(0, -9));
        game.Frames(30);
        Hold(game, Key.Digit4, frames: 1);
        game.Frames(10);
        Assert.True(Says("Instruction"));
        game.Player = learns;
        pupil.Until(MISSION_T0_SWITCH_HEROES_TUTORIAL);
    });

    [Theory]
    [InlineData(0)]
    [InlineData(300)]
    public void WhoeverLetsHisHeroesFightAloneIsAskedToTakeOverAndThenWins(int framesBefore) => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder, lessons: true);
        var pupil = new Pupil(game);
        var fights = game.Player;
        pupil.Begin();
        pupil.Until(MISSION_T0_TURN_AUTO_BATTLE_ON);
        game.Player = null;
        game.Until(() => Says("Instruction"), "the lesson");
        game.Frames(2);
        Hold(game, Key.Tab, frames: 1);
        game.Frames(framesBefore);
        Assert.True(Says("Instruction") && ClientManager.Instance!.PlayerState!.IsAutoBattle);
        Hold(game, Key.Tab, frames: 1);
        game.Until(static () => HasReached(MISSION_T0_WAIT_FOR_BATTLE_FINISH), "the end of the lessons");
        Assert.False(ClientManager.Instance!.PlayerState!.IsAutoBattle);
        uint end = ClientManager.Instance.ClientTag + 2000;
        game.Player = fights;
        pupil.Until(() => HasReached(MISSION_T1_PREDIALOGUE_BEGIN) || ClientManager.Instance?.ClientTag > end, "the boss");
        Assert.True(HasReached(MISSION_T1_PREDIALOGUE_BEGIN));
    });

    static bool Says(string what) =>
        ControlFinder.Find(Scene.Current, $"{nameof(TutorialBattlePopupHandler)}/{what}") is not null;

    static void Hold(PlayedGame game, Key key, int frames)
    {
        game.Input.PressKey(key);
        game.Frames(frames);
        game.Input.ReleaseKey(key);
        game.Frames(1);
    }

    [Theory]
    [InlineData("update-tutorial")]
    [InlineData("upgrade-gear")]
    [InlineData("shop-buy")]
    public void WhatIsAskedOfTheServerHappensOnceAlthoughAnswersAreLostLateOrRefused(string path) => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder, lessons: true);
        // The game asks once more by itself before it tells the player.
        string[] troubles =
            ["no answer", "refused connection", "refused connection", "half an answer", "error page", "refusal"];
        foreach (string trouble in troubles) game.Mischief.Spoil(path, trouble);
        var pupil = new Pupil(game);
        pupil.Begin(DLCDOWNLOAD);
        pupil.Until(END);
        Finish(game, pupil);
    });

    static void Finish(PlayedGame game, Pupil pupil)
    {
        pupil.Until(() => game.Read("SELECT lessons_done FROM player") is [1], "the last save");
        string gear = Read("SELECT level FROM hero_gear"),
            crates = Read($"SELECT num FROM counter WHERE name = 'product {Crate}' AND period = ''");
        string team = Read("SELECT hero1 FROM team WHERE idx = 0 "
            + "UNION ALL SELECT hero2 FROM team WHERE idx = 0 UNION ALL SELECT hero3 FROM team WHERE idx = 0");
        Assert.True((gear, crates, team) == ("1", "1", "101 301 401"),
            $"gear {gear}, crates {crates}, team {team} after {pupil}");

        string Read(string sql) => string.Join(' ', game.Read(sql));
    }
}
