using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class BattleConditionTests : IDisposable
{
    const uint Anvil = 5;

    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    HeroState Hero => battle.Client.CurrentGameState!.Find<HeroState>(Anvil)!;
    uint Now => battle.Client.ClientTag;

    [Theory]
    [InlineData(100, 10, 3, "100 110 120")]
    [InlineData(100, 10, 0, "100 110 120 130 140 150")]
    [InlineData(100, 10, -1, "")]
    [InlineData(100, 0, 0, "")]
    public void ABeatHoldsInItsSteps(uint start, uint interval, int count, string steps)
    {
        var beat = new PeriodicCondition { StartTag = start, Interval = interval, LoopCount = count };
        Assert.Equal(steps, string.Join(' ', Enumerable.Range(50, 105).Where(tag => beat.IsConditionTriggered((uint)tag))));
    }

    [Fact]
    public void AGroupAsksItsMembersAnewAndIsSpentUntilItsOwnBattle()
    {
        var alive = new HeroDieCondition { HeroID = Anvil, TriggerOnAlive = true, TriggerOnce = true, ResetTutorialBattleNo = 0 };
        var group = new ConditionAndGroup { ConditionList = [alive], TriggerOnce = false };
        Assert.True(group.IsConditionTriggered(Now) && group.IsConditionTriggered(Now));
        group.TriggerOnce = true;
        Assert.False(group.IsConditionTriggered(Now));
        group.Reset(2);
        Assert.True(group.AlreadyTriggered && group.TriggeredAtTag == 0);
        group.Reset(1);
        Assert.True(group.IsConditionTriggered(Now));
        Assert.True(new ConditionAndGroup().IsConditionTriggered(Now));
        Assert.False(new ConditionAndGroup { ConditionList = [alive, new BattleEndCondition()] }.IsConditionTriggered(Now));
    }

    [Fact]
    public void HealthCountsFromItsShareOnAndThenRests()
    {
        var half = new HeroHealthCondition { HeroID = Anvil, UsePercent = true, MissingHealthPercent = 0.5f, Delay = 20 };
        Hero.Hp.CurrentHP = Hero.Stats.MaxHP / 2 + 1;
        Assert.False(half.IsConditionTriggered(Now));
        Hero.Hp.CurrentHP = Hero.Stats.MaxHP / 2;
        Assert.True(half.IsConditionTriggered(Now));
        Assert.False(half.IsConditionTriggered(Now));
        battle.Frames(60);
        Assert.True(half.IsConditionTriggered(Now));
        var late = new HeroHealthCondition { HeroID = Anvil, MissingHealth = 1, PreCondition = new BattleEndCondition() };
        Assert.False(late.IsConditionTriggered(Now));
    }

    [Fact]
    public void AHeroFallsAndComesBack()
    {
        HeroDieCondition fallen = new() { HeroID = Anvil }, any = new();
        var back = new HeroRespawnCondition { HeroID = Anvil };
        Assert.False(fallen.IsConditionTriggered(Now) || back.IsConditionTriggered(Now));
        Hero.Hp.CurrentHP = 0;
        Hero.Die(battle.Client.CurrentGameState!);
        for (int i = 0; i < 60 && !fallen.IsConditionTriggered(Now); i++) battle.Frames(1);
        Assert.True(fallen.IsConditionTriggered(Now) && any.IsConditionTriggered(Now));
        Assert.False(fallen.IsConditionTriggered(0) || back.IsConditionTriggered(0));
    }

    [Fact]
    public void ASkillIsAvailableOnceNothingBlocksIt()
    {
        uint ultimate = Hero.Skills[BattleInputManager.ULTI_BUTTON_INDEX].ActionID;
        var ready = new HeroSkillAvailableCondition { PlayerID = 1, SkillID = ultimate };
        Assert.False(ready.IsConditionTriggered(Now));
        Hero.Resource(ultimate)!.Refill();
        Assert.True(ready.IsConditionTriggered(Now));
        Assert.False(new HeroSkillAvailableCondition { PlayerID = 1, SkillID = 1 }.IsConditionTriggered(Now));
    }

    [Fact]
    public void FoesWaitWhoStayFarAwayUntilTheHeroComes()
    {
        var far = new FoesWaitCondition { Steps = 40 };
        Assert.False(HoldsAfter(30));
        Assert.True(HoldsAfter(60));
        battle.Hold(Key.W, 60);
        Assert.False(HoldsAfter(90));

        bool HoldsAfter(int frames)
        {
            bool holds = false;
            for (int i = 0; i < frames; i++)
            {
                battle.Frames(1);
                holds = far.IsConditionTriggered(Now);
            }
            return holds;
        }
    }

    [Fact]
    public void WhoChangesPlacesCannotBeInterrupted()
    {
        HeroCastingCondition busy = new() { PlayerID = 1, TriggerOnCasting = true }, free = new() { PlayerID = 1 };
        Assert.True(free.IsConditionTriggered(Now) && !busy.IsConditionTriggered(Now));
        battle.Tap(Key.Q);
        for (int i = 0; i < 60 && !busy.IsConditionTriggered(Now); i++) battle.Frames(1);
        Assert.True(busy.IsConditionTriggered(Now) && !free.IsConditionTriggered(Now));
    }

    [Fact]
    public void AHintIsOverOnceThePlayerHasDoneWhatItSays()
    {
        const uint strawPost = 509;
        Scene.Current.Templates.Create("CoreUI");
        var hints = new BattleHints(battle.Client,
        [
            new() { Text = "#hint_change", Until = new HeroChangeCondition() },
            new() { Text = "#hint_lamps", Until = new HeroStrikesCondition { CreepID = strawPost } },
        ]);
        Play(hints, 60);
        Assert.Equal("#hint_change", Told);
        battle.Tap(Key.Q);
        Play(hints, 10);
        Assert.Equal("#hint_lamps", Told);
        battle.Hero.Position.Set(FindFoe(strawPost).Position.End - FVector.Up);
        battle.Frames(1);
        battle.Tap(Key.J);
        Play(hints, 30);
        Assert.Null(Told);
    }

    [Fact]
    public void TheHandShowsWhomToSendInUntilNobodyIsLeft()
    {
        Scene.Current.Templates.Create("CoreUI");
        var hints = new BattleHints(battle.Client, [new() { Text = "#hint_change", Shows = BattleUIType.CharacterSwitches }]);
        Play(hints, 10);
        Assert.Equal("#hint_change", Told);
        var others = battle.Client.PlayerState!.HeroIds.Skip(1).ToArray();
        Fell(others[0]);
        Play(hints, 40);
        var portraits = battle.Hands.Buttons.Where(static button => button.Type == ButtonType.SWITCH_HERO);
        var shown = portraits.MinBy(button => Vector2.Distance(button.Rect.ScreenCentre(), Popup!.Hand.Rect.ScreenCentre()))!;
        Assert.Equal(others[1], shown.Get<BattleHeroIconHandler>()!.HeroId);
        Fell(others[1]);
        Play(hints, 10);
        Assert.Null(Told);
    }

    [Fact]
    public void ThatOthersFightOnIsSaidOnlyWhileSomebodyStands()
    {
        Scene.Current.Templates.Create("CoreUI");
        var mission = new MissionLooks(Scene.Current.Templates, BattleData.Load()).Find(1191);
        var hints = new BattleHints(battle.Client, mission.Hints.Where(static hint => hint.Text == "#hint_fallen"));
        var heroes = battle.Client.PlayerState!.HeroIds.ToArray();
        Fell(heroes[1]);
        Play(hints, 10);
        Assert.Equal("#hint_fallen", Told);
        Fell(heroes[0]);
        Fell(heroes[2]);
        Play(hints, 10);
        Assert.Null(Told);
    }

    void Fell(uint id)
    {
        var hero = battle.Client.CurrentGameState!.Find<HeroState>(id)!;
        hero.Hp.CurrentHP = 0;
        hero.Die(battle.Client.CurrentGameState);
    }

    [Fact]
    public void AHintThatIsntFollowedLeavesTheFieldFreeAndComesAgain()
    {
        Scene.Current.Templates.Create("CoreUI");
        var hints = new BattleHints(battle.Client, [new() { Text = "#hint_red", Until = new HeroChangeCondition() }]);
        foreach (var (frames, alpha) in ((int, float)[])[(30, 1), (150, 0), (400, 0), (50, 1)])
        {
            Play(hints, frames);
            Assert.Equal(alpha, Seen);
        }
    }

    [Fact]
    public void OfFoesWhoWaitNothingIsSaidAnyMoreOnceTheHeroIsThere()
    {
        Scene.Current.Templates.Create("CoreUI");
        var far = new FoesWaitCondition { Steps = 40 };
        var hints = new BattleHints(battle.Client,
            [new() { Text = "#hint_waiting", Passes = true, Condition = far, Until = new BattleEndCondition() }]);
        Play(hints, 70);
        Assert.Equal("#hint_waiting", Told);
        battle.Hold(Key.W, 60);
        Play(hints, 10);
        Assert.Null(Told);
    }

    [Fact]
    public void NoHintComesInTheLastSeconds()
    {
        Scene.Current.Templates.Create("CoreUI");
        var hints = new BattleHints(battle.Client, [new() { Text = "#hint_red", Until = new HeroChangeCondition() }]);
        battle.Client.Hud!.Current.LevelUI.WaveTimerUI.UpdateTimer(5);
        hints.Ask(Now);
        Assert.Null(Told);
        Play(hints, 30);
        Assert.Equal("#hint_red", Told);
    }

    [Fact]
    public void AHintGivesWayToTheMenuAndStaysAsLongAfterIt()
    {
        Scene.Current.Templates.Create("CoreUI");
        var hints = new BattleHints(battle.Client, [new() { Text = "#hint_fallen" }]);
        Play(hints, 30);
        battle.Client.Hud!.OnSettingButtonClicked();
        Play(hints, 200);
        Assert.Equal(("#hint_fallen", 0f), (Told, Seen));
        battle.Client.Hud.SettingMenu.OnResumeClicked();
        Play(hints, 60);
        Assert.Equal(1, Seen);
        Play(hints, 90);
        Assert.Null(Told);
    }

    void Play(BattleHints hints, int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            battle.Frames(1);
            hints.Ask(Now);
        }
    }

    CreepState FindFoe(uint kind)
    {
        foreach (var item in battle.Client.CurrentGameState!.Objects)
            if (item is CreepState creep && creep.Entity.Model.Id == kind) return creep;
        throw new InvalidOperationException($"There is no {kind}.");
    }

    /// <summary>From 0 to 1.</summary>
    static float Seen => Popup?.Get<CanvasGroup>()!.Alpha ?? 0;

    static string? Told => Popup?.Data.TutorialInstructionString;

    static TutorialBattlePopupHandler? Popup =>
        CoreUI.Instance!.GetCurrentPage(CoreUI.Layers.Tutorial) as TutorialBattlePopupHandler;
}
