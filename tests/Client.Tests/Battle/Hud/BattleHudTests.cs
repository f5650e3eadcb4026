using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class BattleHudTests : IDisposable
{
    readonly PlayedBattle battle = new();

    BattleHud Hud => battle.Client.Hud!;

    public void Dispose() => battle.Dispose();

    [Fact]
    public void WhoPutsHisWindowAwayFindsTheBattleWaiting()
    {
        Scene.Current.Suspend(true);
        Scene.Current.Suspend(false);
        Assert.Equal((true, true), (battle.Client.IsPaused, Hud.SettingMenu.IsOpen));
    }

    [Fact]
    public void ThePressThatStopsTheBattleIsHeardAtOnce()
    {
        BattleInputManager.Instance!.SettingButtonDown();
        Assert.True(battle.Client.IsPaused);
        Assert.Contains(AudioManager.Instance.Effects,
            effect => effect.Source is { Playing: true } source && source.Clip == Hud.ButtonSound);
    }

    /// <summary>The level before may have ended in the very second with which the countdown begins.</summary>
    [Fact]
    public void EachOfTheLastSecondsIsHeardOnceInEveryLevel()
    {
        battle.Client.Pause(isBattleFx: true);
        var timer = Hud.Current.LevelUI.WaveTimerUI;
        int heard = 0;
        // At 65 the clock shows 1:05, and nothing ends yet.
        foreach (int seconds in new[] { 6, 5, 5, 65, 5 })
        {
            AudioManager.Instance.ClearAllEffectSource();
            timer.UpdateTimer(seconds);
            heard += AudioManager.Instance.Effects.Count(effect => effect.Source?.Clip == timer.CountDownSound);
            battle.Frames(1);
        }
        Assert.Equal(2, heard);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void SoDoesWhoGoesToAnotherWindow(bool isUltimateSeen)
    {
        battle.Drag(battle.FromMiddle(0, 0));
        if (isUltimateSeen) battle.Client.Pause(isBattleFx: true);
        battle.Input.LetGo();
        Scene.Current.Attend(false);
        if (isUltimateSeen) battle.Client.Resume(isBattleFx: true);
        battle.Frames(1);
        Scene.Current.Attend(true);
        Assert.Equal((true, true), (battle.Client.IsPaused, Hud.SettingMenu.IsOpen));
    }

    [Fact]
    public void AHeroWhoComesInLeavesThePlaceToTheOneWhoGoes()
    {
        var icons = Hud.Current.PlayerUI.OtherHeroIconHandlers;
        battle.Frames(2);
        var (first, second, third) = (battle.Hero.Id, icons[0].HeroId, icons[1].HeroId);

        battle.Tap(Key.E, frames: 60);
        Assert.Equal((third, second, first), (battle.Hero.Id, icons[0].HeroId, icons[1].HeroId));
        Assert.False(icons[1].IsSelectable);
        battle.Frames(60);
        Assert.True(icons[1].IsSelectable);
    }

    [Fact]
    public void AnImageFadesOnlyWhileTheBattleIsShown()
    {
        var fading = new SceneObject("Glow", Hud.Object.Parent).Add<FadeImage>(static part => part.AlphaCurve = Curve.Linear);
        var image = fading.Get<SpriteSheetImage>()!;
        battle.Frames(16);
        Assert.Equal(0.5f, image.Color.A, 0.01f);
        battle.Frames(30);
        Assert.InRange(image.Color.A, 0.4f, 0.5f);
        Hud.Object.ActiveSelf = false;
        battle.Frames(1);
        Assert.Equal(0, image.Color.A);
    }

    [Fact]
    public void NothingIsFramedInAWindowThatIsTurnedWhileTheBattleRests()
    {
        Hud.OnSettingButtonClicked();
        battle.Turn(upright: true);
        Assert.Equal(0, Hud.Current.Object.GetInChildren<QueueFrame>()!.Get<CanvasGroup>()!.Alpha);
    }

    /// <summary>The window is turned while the cards turn over, too.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(60)]
    public void EachHeroCanBeCalledInWhicheverShapeTheLastOneWas(int frames)
    {
        foreach (bool isUpright in new[] { true, false, true })
        {
            battle.Tap(Key.E, frames);
            battle.Turn(isUpright);
            battle.Frames(60);
            var icons = Hud.Current.PlayerUI.OtherHeroIconHandlers;
            Assert.Equal(3, new[] { battle.Hero.Id, icons[0].HeroId, icons[1].HeroId }.Distinct().Count());
            var card = Hud.Current.PlayerUI.GetSkillUIContainer(0)!.Find("Card")!.Transform.LocalScale;
            Assert.Equal(card.Y, card.X);
        }
    }

    [Fact]
    public void OnlyCardsWithAnotherActionTurnAndNoFingerGoesThroughThem()
    {
        battle.Frames(2);
        var edge = battle.Find(ButtonType.SKILL, 0) + new Vector2(20, 0);
        var attack = battle.Hands.Buttons.First(static button => button.Type == ButtonType.ATTACK).Object.Parent!.Transform;
        var skill = Hud.Current.PlayerUI.GetSkillUIContainer(0)!.Find("Card")!.Transform;
        float narrowest = 1;
        battle.Tap(Key.E);
        for (int i = 0; i < 60; i++)
        {
            battle.Frames(1, seconds: 1 / 60f);
            narrowest = Math.Min(narrowest, skill.LocalScale.X);
            Assert.Equal((true, attack.LocalScale.Y), (Interface.Current.Pointers.IsOver(edge), attack.LocalScale.X));
        }
        Assert.Equal(0, narrowest);
        Assert.Equal(skill.LocalScale.Y, skill.LocalScale.X);
    }

    [Fact]
    public void ASkillThatRestsIsNotShownAsReadyWhenAnotherTakesItsPlace()
    {
        battle.Hero.Position.Set(new(-3, -5));
        battle.Tap(Key.Digit1, frames: 30);
        var card = Hud.Current.PlayerUI.GetSkillUIContainer(0)!.GetInChildren<CooldownSkillUIHandler>()!;
        Assert.True(card.IsCoolingDown);
        PutOnHero(new ChangeActionData
        {
            Duration = 2000,
            OriginalActionId = battle.Hero.Skills[0].ActionID,
            ActionId = battle.Hero.Skills[1].ActionID,
        });
        for (; card.Alive(); battle.Frames(1, seconds: 1 / 60f)) Assert.Equal(1, card.Transform.LocalScale.Y);
    }

    [Fact]
    public void ASkillThatRestsIsNotShownAsReadyWhileItsHeroIsStunned()
    {
        battle.Hero.Position.Set(new(-3, -5));
        battle.Tap(Key.Digit1, frames: 30);
        var card = Hud.Current.PlayerUI.GetSkillUIContainer(0)!.GetInChildren<CooldownSkillUIHandler>()!;
        var (sweep, look) = (card.Object.Find("Sweep")!.Get<Image>()!, card.Get<OffLook>()!);
        PutOnHero(new StunEffectData { Duration = 1000 });
        int greyFrames = 0;
        for (int i = 0; i < 90; i++, battle.Frames(1, seconds: 1 / 60f))
        {
            Assert.Equal(!look.IsGrey, sweep is { Enabled: true, Object.ActiveSelf: true });
            if (look.IsGrey) greyFrames++;
        }
        Assert.InRange(greyFrames, 30, 60);
    }

    [Fact]
    public void NoButtonTurnsGreyWhileTheBattleWaits()
    {
        PutOnHero(new StunEffectData { Duration = 300 });
        while (!battle.Hero.IsDisabled) battle.Frames(1);
        Hud.OnSettingButtonClicked();
        battle.Frames(30);
        var looks = new List<OffLook>();
        Hud.Current.Object.GetAll(looks);
        Assert.NotEmpty(looks);
        Assert.DoesNotContain(looks, look => look.IsGrey);
    }

    /// <summary>A battle that catches up with its room shows only some of its steps.</summary>
    [Fact]
    public void ABlowThatIsSeenOnceTurnsNoButtonGrey()
    {
        var look = new SceneObject("Button").Add<OffLook>();
        foreach (var (step, isOff, isGrey) in new[] { (10u, false, false), (21u, true, false), (31u, true, true), (41u, false, false) })
        {
            look.Show(isOff, step);
            Assert.Equal(isGrey, look.IsGrey);
        }
    }

    [Fact]
    public void TheLastGoalIsSeenReached()
    {
        Hud.Objectives.Clear();
        Hud.Objectives.AddUIData(1, "", triggerOnFinished: true, showOnPreConditionTriggered: false, default);
        Hud.Objectives.UpdateTriggeredState(1, true);
        Hud.End();
        battle.Frames(20);
        foreach (bool isUpright in new[] { false, true })
        {
            battle.Turn(isUpright);
            var tick = Hud.Current.ObjectiveUIHandler.Items[0].Checkbox.Object.Find("TickImage")!;
            Assert.True(tick.ActiveInHierarchy);
            for (var at = tick; at != null; at = at.Parent) Assert.Equal(1, at.Get<CanvasGroup>()?.Alpha ?? 1);
        }
    }

    [Fact]
    public void AFoeHasABarOnceItIsHurtOrAlwaysIfItsLookSaysSo()
    {
        var bars = Hud.GetInChildren<UnitHealthBars>()!;
        battle.Frames(2);
        uint foe = battle.Client.CurrentGameState!.Objects.ToArray().First(static item => item is CreepState).Id;
        Assert.Null(bars.Find(foe));
        Scene.Current.Get<BattleActors>()!.FindUnit(foe)!.Look.Highlight = true;
        battle.Frames(2);
        Assert.NotNull(bars.Find(foe));
    }

    [Fact]
    public void AFallenHeroLosesHisBarToTheNextOne()
    {
        var bars = Hud.GetInChildren<UnitHealthBars>()!;
        uint fallen = battle.Hero.Id;
        battle.Hero.Hp.CurrentHP = 0;
        battle.Hero.Die(battle.Client.CurrentGameState!);
        for (int i = 0; i < 300 && battle.Hero.Id == fallen; i++) battle.Frames(1);
        Assert.NotEqual(fallen, battle.Hero.Id);
        battle.Frames(2);
        Assert.Null(bars.Find(fallen));
    }

    [Fact]
    public void NumbersLeaveTheBarOfThePlayersHeroFree()
    {
        battle.Frames(2);
        var numbers = Scene.Current.Get<BattleDamageFeedbackManager>()!;
        var bar = Hud.GetInChildren<UnitHealthBars>()!.Find(battle.Hero.Id)!.Transform.Position;
        numbers.SpawnDamage(533, DAMAGE_TYPE.NORMAL, numbers.Transform.ToLocal(bar));
        battle.Frames(1);
        var way = ScreenPlane.OfBattle.Across(numbers.Object.GetInChildren<SpriteText>()!.Transform.Position - bar);
        Assert.True(Math.Abs(way.X) > 1 || way.Y > 0.5f, $"{way}");
    }

    [Fact]
    public void AHerosHealthStaysOnHisBarWhileTheCameraShakes()
    {
        battle.Frames(2);
        var (names, map) = (Hud.Object.GetInChildren<HeroNames>()!, MapSingleton.Instance!);
        map.ShakeCamera(new(1, 1, 0), 5);
        battle.Frames(3);
        var bar = Hud.GetInChildren<UnitHealthBars>()!.Find(battle.Hero.Id)!;
        var onBar = names.Rect.CalculateUIPos(bar.Transform.Position, map.GameplayCamera);
        var tag = (RectTransform)names.Object.GetInChildren<HeroTag>()!.Transform;
        Assert.Equal(38, tag.AnchoredPosition.Y - onBar.Y, 2f);
        Assert.Equal(0, tag.AnchoredPosition.X - onBar.X, 2f);
    }

    /// <summary>A short tap begins and ends within a frame.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void TheKeyThatOpensThePauseMenuClosesIt(int framesHeld)
    {
        foreach (bool opens in new[] { true, false })
        {
            battle.Input.PressKey(Key.Escape);
            battle.Frames(framesHeld);
            battle.Input.ReleaseKey(Key.Escape);
            battle.Frames(5);
            Assert.Equal((opens, opens), (battle.Client.IsPaused, Hud.SettingMenu.IsOpen));
        }
    }

    /// <summary>He may change his keyboard in the middle of a battle.</summary>
    [Fact]
    public void ThePauseMenuCallsTheKeysAsThePlayersKeyboardDoes()
    {
        Assert.Equal("W A S D J Space Q E 1 2 3 4 Tab", Keys());
        var french = new Dictionary<Key, string> { [Key.W] = "Z", [Key.A] = "Q", [Key.Q] = "A" };
        Interface.Current.Input.Layout = key => french.GetValueOrDefault(key);
        Assert.Equal("Z Q S D J Space A E 1 2 3 4 Tab", Keys());

        string Keys()
        {
            battle.Tap(Key.Escape, frames: 5);
            var lines = new List<KeyCaps>();
            Hud.SettingMenu.Object.GetAll(lines);
            string names = string.Join(' ', lines.SelectMany(static line => line.Object.Children)
                .Select(static cap => cap.GetInChildren<Label>()!.Text));
            battle.Tap(Key.Escape, frames: 5);
            return names;
        }
    }

    [Fact]
    public void ButtonsTellTheirKeysToWhoFightsWithThem()
    {
        battle.Tap(Key.Escape, frames: 5);
        battle.Tap(Key.Escape, frames: 5);
        Assert.Equal("", Keys());
        battle.Tap(Key.J, frames: 5);
        Assert.Equal("1 2 3 4 E J Q Space", Keys());
        battle.Tap(Key.E, frames: 60);
        Assert.Equal("1 2 3 4 E J Q Space", Keys());
        battle.Turn(upright: true);
        battle.Frames(5);
        Assert.Equal("1 2 3 4 E Q", Keys());

        var skill = battle.Find(ButtonType.SKILL, 0);
        battle.Drag(skill);
        battle.Drop(skill, frames: 5);
        Assert.Equal("", Keys());

        string Keys() => string.Join(' ', battle.Hands.Buttons.Select(static button => button.Object.Find("Key"))
            .Where(static cap => cap is { ActiveSelf: true }).Select(static cap => cap!.GetInChildren<Label>()!.Text).Order());
    }

    [Fact]
    public void ThePauseMenuIsUsedWithTheKeysAlone()
    {
        int left = 0;
        EventSystem.Instance!.Subscribe(nameof(ConstEvents.Battle_Aborted), (_, _, _) => left++);
        battle.Tap(Key.Escape, frames: 5);
        battle.Tap(Key.Enter, frames: 5);
        Assert.Equal((false, false), (battle.Client.IsPaused, Hud.SettingMenu.IsOpen));

        battle.Tap(Key.Escape, frames: 5);
        Key[] leave = [Key.Left, Key.Left, Key.Enter, Key.Left, Key.Left];
        foreach (var key in leave) battle.Tap(key, frames: 2);
        Assert.Equal(0, left);
        battle.Tap(Key.Enter, frames: 2);
        battle.Tap(Key.Enter, frames: 2);
        Assert.Equal(1, left);
        battle.Client.ClearResources();
        battle.Tap(Key.Escape, frames: 5);
        Assert.True(Hud.SettingMenu.IsOpen);
    }

    [Fact]
    public void TheMenuOpensWhileTheHandsAreBoundButNotAfterTheBattle()
    {
        battle.Client.PauseInput();
        battle.Tap(Key.Escape, frames: 5);
        Assert.True(Hud.SettingMenu.IsOpen);
        battle.Tap(Key.Escape, frames: 5);
        Assert.False(Hud.SettingMenu.IsOpen);

        Hud.End();
        battle.Tap(Key.Escape, frames: 5);
        Assert.Equal((false, false), (battle.Client.IsPaused, Hud.SettingMenu.IsOpen));
    }

    [Fact]
    public void ABattleStaysBehindTheMenuThatWasOpenedAsAPictureWent()
    {
        battle.Client.Pause(isBattleFx: true);
        Hud.OnSettingButtonClicked();
        battle.Client.Resume(isBattleFx: true);
        Assert.Equal((true, true), (battle.Client.IsPaused, Hud.SettingMenu.IsOpen));
        battle.Tap(Key.Escape, frames: 5);
        Assert.False(battle.Client.IsPaused);
    }

    [Fact]
    public void APauseLeavesTheHandsAsTheyWere()
    {
        battle.Client.PauseInput();
        battle.Client.Pause(isBattleFx: false);
        battle.Client.Resume(isBattleFx: false);
        Assert.True(battle.Client.IsInputPaused);

        battle.Client.Pause(isBattleFx: false);
        battle.Client.ResumeInput();
        Assert.True(battle.Client.IsInputPaused);
        battle.Client.Resume(isBattleFx: false);
        Assert.False(battle.Client.IsInputPaused);
    }

    [Theory]
    [InlineData("Upright", ScreenOrientation.Portrait)]
    [InlineData("Lying", ScreenOrientation.LandscapeLeft)]
    public void TheChosenOrientationTurnsTheWindowAndIsKept(string choice, ScreenOrientation expected)
    {
        var turns = new List<ScreenOrientation>();
        Interface.Current.Turn = turns.Add;
        battle.Tap(Key.Escape, frames: 5);
        var toggles = Hud.SettingMenu.GetInChildren<ToggleGroup>()!;
        Assert.Equal("Auto", toggles.Chosen!.Object.Name);

        toggles.Toggles.Single(toggle => toggle.Object.Name == choice).IsOn = true;
        Assert.Equal([expected], turns);
        SingleInstances.Remove<UserData>();
        App.UserData.LoadFromLocal();
        Assert.Equal(expected, App.UserData.AccountLogin.BattleOrientation);
    }

    [Fact]
    public void ATurnedWindowGetsTheOtherLayout()
    {
        Assert.Equal(Hud.BattleUILandscape, Hud.Current);
        Interface.Current.Screen = new(720, 1280);
        battle.Frames(10);
        Assert.Equal((Hud.BattleUIPortrait, true, false),
            (Hud.Current, Hud.BattleUIPortrait.Object.ActiveSelf, Hud.BattleUILandscape.Object.ActiveSelf));
        Assert.Equal(1, Hud.Current.Object.Find("Fight")!.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void ALayoutThatAppearsDuringAPauseIsFilledAtOnce()
    {
        battle.Tap(Key.Escape, frames: 5);
        Interface.Current.Screen = new(720, 1280);
        battle.Frames(2);
        Assert.False(Hud.Current.LevelUI.BossHP.Object.ActiveSelf);
        Assert.NotNull(Hud.Current.PlayerUI.GetSkillUIContainer(0)!.GetInChildren<CooldownSkillUIHandler>());
    }

    [Fact]
    public void AShortMessageStaysForAMomentAfterTheNewestOne()
    {
        var text = Hud.Messages.Object.Find("GameMessageText")!.Get<Label>()!;
        Hud.Messages.SetGameMessage("first");
        battle.Frames(30);
        Hud.Messages.SetGameMessage("second");
        battle.Frames(30);
        Assert.Equal("second", text.Text);
        battle.Frames(20);
        Assert.Equal("", text.Text);
    }

    [Fact]
    public void TheOwnHerosBarTellsHowLongAStatusLasts()
    {
        PutOnHero(new AttackSpeedModifierEffectData { Milliseconds = 2000, Percentage = 130 });
        var bar = () => Hud.GetInChildren<UnitHealthBars>()!.Find(battle.Hero.Id)!.Get<Gauge>()!;
        battle.Frames(30);
        Assert.InRange(bar().Strip, 0.4f, 0.6f);
        battle.Frames(40);
        Assert.Equal(0, bar().Strip);
    }

    void PutOnHero(SkillEffectData effect)
    {
        var hero = battle.Hero;
        var state = battle.Client.GameLogic!.Current;
        var command = new PlayerActionData(state.Logic.Data, 0, hero.Id, hero.PlayerId, hero.Id, default, state.Tag);
        effect.Apply(state, new(state, command));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatAStatusMeansDoesNotStandBehindAnotherHero(bool isUpright)
    {
        battle.Turn(isUpright);
        PutOnHero(new BlindEffectData { Milliseconds = 2000, Percentage = 50 });
        battle.Frames(5);
        var icon = Hud.Current.GetInChildren<StatusEffectIcon>()!;
        icon.TurnOnDescription();
        battle.Frames(1);
        var words = icon.Object.Find("Description/Text")!.Get<Label>()!.Rect;
        var hits = new List<Hit>();
        Interface.Current.HitAll(words.ToScreen(words.Rect.Min with { Y = words.Rect.Center.Y }), hits);
        Assert.DoesNotContain(hits, hit => hit.Object.GetInParents<HeroIcon>() is not null);
    }

    [Fact]
    public void AnUltimateThatAHeroUsesByItselfIsSeenFromNearOnce()
    {
        battle.Client.RequestAutoPlayToggle();
        for (int i = 0; i < 2000 && !Hud.CutoutPanel.IsAnimating; i++) battle.Frames(1);
        battle.Frames(1);
        uint step = battle.Client.ClientTag;
        Assert.True(battle.Client.IsPaused);
        var map = MapSingleton.Instance!;
        float nearest = 1;
        for (int i = 0; i < 60; i++)
        {
            battle.Frames(1);
            if (!battle.Client.IsPaused)
                nearest = Math.Min(nearest, map.GameplayCamera.FieldOfView / map.PlayerCameraController.DefaultFieldOfView);
        }
        Assert.False(battle.Client.IsPaused);
        Assert.InRange(battle.Client.ClientTag, step + 10, step + 40);
        // The camera draws near when the blow itself is seen, not behind the picture of the hero.
        Assert.InRange(nearest, 0.5f, 0.9f);
    }
}
