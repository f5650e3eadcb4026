using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class BattleInputTests : IDisposable
{
    const uint Walk = 10112, Dodge = 10110, LongStrike = 10121, Stomp = 10123;
    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    [Fact]
    public void KeysSteerAndTheHeroStandsStillWhenTheyAreLetGo()
    {
        var start = battle.Place;
        battle.Hold(Key.D, 15);
        Assert.Equal(Walk, battle.Action);
        battle.Release(Key.D, 6);
        Assert.InRange(battle.Place.X - start.X, 1, 3);

        var stop = battle.Place;
        battle.Frames(10);
        Assert.Equal(stop, battle.Place);
    }

    /// <summary>On a slow machine both happen within a frame.</summary>
    [Fact]
    public void AKeyThatIsOnlyHitMovesTheHeroAStep()
    {
        var start = battle.Place;
        battle.Input.PressKey(Key.D);
        battle.Release(Key.D, 12);
        Assert.InRange(battle.Place.X - start.X, 0.05f, 0.5f);
        var stop = battle.Place;
        battle.Frames(10);
        Assert.Equal(stop, battle.Place);
    }

    /// <summary>A room takes only so many orders, and some screens show many pictures until he does it.</summary>
    [Fact]
    public void AHeroIsToldToStandStillOnceInAStep()
    {
        battle.Hold(Key.D, 15);
        battle.Input.ReleaseKey(Key.D);
        uint step = battle.Client.ClientTag;
        battle.Frames(60, 1 / 240f);
        var logic = battle.Client.GameLogic!;
        var stops = Enumerable.Range((int)step, 8).SelectMany(tag => logic.Inbox.ActionsAt((uint)tag))
            .Where(order => order.ActionId == logic.GameData.StopActionId).Select(order => order.ExeTag).ToArray();
        Assert.NotEmpty(stops);
        Assert.Distinct(stops);
    }

    /// <summary>He would walk on for as long as the player's hands are bound.</summary>
    [Fact]
    public void AHeroWhoWalksOnInTheSameStepIsToldToStandStillOnceMore()
    {
        battle.Hold(Key.D, 15);
        uint step = battle.Client.ClientTag;
        while (battle.Client.ClientTag == step) battle.Frames(1, 1 / 240f);
        battle.Input.ReleaseKey(Key.D);
        battle.Frames(1, 1 / 240f);
        battle.Input.PressKey(Key.D);
        battle.Frames(1, 1 / 240f);
        battle.Client.PauseInput();
        battle.Frames(10);
        var stop = battle.Place;
        battle.Frames(10);
        Assert.Equal(stop, battle.Place);
    }

    /// <summary>An order takes some steps, and longer in a party.</summary>
    [Fact]
    public void AWalkThatBeginsWhenThePlayersHandsAreBoundEndsAtOnce()
    {
        battle.Tap(Key.D);
        battle.Client.PauseInput();
        battle.Frames(10);
        var stop = battle.Place;
        battle.Frames(10);
        Assert.Equal(stop, battle.Place);
    }

    [Fact]
    public void ASteeredHeroStrikesAndThenWalksOn()
    {
        battle.Hold(Key.W, 30);
        battle.Hold(Key.J, 6);
        Assert.True(battle.Hero.IsAutoAttack(battle.Action) || battle.Hero.IsEmptyAutoAttack(battle.Action));
        battle.Frames(20);
        Assert.Equal(Walk, battle.Action);
    }

    /// <summary>He stands still yet when the attack is pressed, but walks when it takes effect.</summary>
    [Fact]
    public void AHeroStrikesWhoWasOnlyJustToldToWalk()
    {
        battle.Hold(Key.W, 1);
        battle.Tap(Key.J, 7);
        Assert.True(battle.Hero.IsAutoAttack(battle.Action) || battle.Hero.IsEmptyAutoAttack(battle.Action));
    }

    /// <summary>Told to stand still, he would break the blow off that is on its way.</summary>
    [Fact]
    public void AHeroStrikesThoughTheKeysThatSteerHimComeUpMeanwhile()
    {
        battle.Hold(Key.W, 15);
        battle.Hold(Key.J, 1);
        battle.Release(Key.W, 7);
        Assert.True(battle.Hero.IsAutoAttack(battle.Action) || battle.Hero.IsEmptyAutoAttack(battle.Action));
    }

    /// <summary>The nearest straw post stands a little farther off than his hammer reaches.</summary>
    [Fact]
    public void AHeroWhoIsSteeredToAFoeRunsUpToStrikeHim()
    {
        battle.Hero.Position.Set(new(0, -2));
        battle.Hold(Key.W, 6);
        battle.Tap(Key.J, 40);
        Assert.Contains(battle.Client.CurrentGameState!.Objects.ToArray().OfType<CreepState>(),
            static post => post.Hp.CurrentHP < post.Stats.MaxHP);
        Assert.Equal(Walk, battle.Action);
    }

    /// <summary>Long Strike goes seven units far, and a straw post is half a unit thick.</summary>
    [Theory]
    [InlineData(-5, LongStrike)]
    [InlineData(-6, 0)]
    public void AShortPressUsesASkillOnlyOnWhomItReaches(int start, uint action)
    {
        battle.Hero.Position.Set(new(-3, start));
        battle.Tap(Key.Digit1, 6);
        Assert.Equal(action, battle.Action);
    }

    /// <summary>Kite can glide away from foes, and to them.</summary>
    [Fact]
    public void ASkillThatNeedsNobodyGoesAheadWhereNobodyIsInReach()
    {
        battle.Tap(Key.Q, 30);
        var start = battle.Place;
        battle.Tap(Key.Digit3, 20);
        Assert.InRange(battle.Place.Y - start.Y, 4, 6);
    }

    [Fact]
    public void TheDodgeGoesWhereTheKeysSteer()
    {
        battle.Hold(Key.A, 6);
        var start = battle.Place;
        battle.Hold(Key.Space, 4);
        Assert.Equal(Dodge, battle.Action);
        battle.Frames(6);
        Assert.True(battle.Place.X < start.X - 2);
    }

    [Fact]
    public void TheHeroDodgesAndStrikesTowardsTheBorderToo()
    {
        battle.Hold(Key.D, 70);
        var start = battle.Place;
        battle.Tap(Key.Space, 8);
        battle.Release(Key.D, 8);
        Assert.InRange(battle.Place.X, start.X - 0.1f, 7);
        battle.Tap(Key.J, 5);
        Assert.True(battle.Hero.IsEmptyAutoAttack(battle.Action));
    }

    [Fact]
    public void AtTheBorderTheHeroWalksAndDodgesAlongItAndAimsAsElsewhere()
    {
        battle.Hold(Key.D, 70);
        var start = battle.Place;
        battle.Hold(Key.W, 30);
        Assert.True(battle.Place.Y > start.Y + 1);
        start = battle.Place;
        battle.Tap(Key.Space, 9);
        Assert.True(battle.Place.Y > start.Y + 2);
        battle.Release(Key.W, 9);

        battle.Release(Key.D, 9);
        battle.Input.Hover(battle.FromMiddle(0.8f, -0.4f));
        battle.Hold(Key.Digit1, 10);
        battle.Release(Key.Digit1, 6);
        Assert.True(battle.Hero.Facing.End.y < 0);
    }

    [Fact]
    public void ASkillKeyAimsWithTheMouseWhileItIsHeld()
    {
        battle.Input.Hover(battle.FromMiddle(0.6f, 0));
        battle.Hold(Key.Digit1, 10);
        Assert.NotEqual(LongStrike, battle.Action);
        battle.Release(Key.Digit1, 6);
        Assert.Equal(LongStrike, battle.Action);
        Assert.True(battle.Hero.Facing.End.x > battle.Hero.Facing.End.y);
    }

    /// <summary>The mouse is anywhere then.</summary>
    [Fact]
    public void ASkillWhoseKeyWasOnlyHitFindsItsTargetThoughTheNextFrameTakesLong()
    {
        battle.Hero.Position.Set(new(-3, -5));
        battle.Input.Hover(battle.FromMiddle(0.2f, -0.4f));
        battle.Hold(Key.Digit1, 1);
        battle.Input.ReleaseKey(Key.Digit1);
        battle.Frames(1, seconds: 1);
        battle.Frames(6);
        Assert.Equal(LongStrike, battle.Action);
        Assert.True(battle.Hero.Facing.End.y > 0);
    }

    [Theory]
    [InlineData(Key.J)]
    [InlineData(Key.Digit3)]
    public void ASkillThatIsAimedComesThoughTheNextKeyGoesDownAsItsOwnComesUp(Key next)
    {
        battle.Hold(Key.Digit1, 10);
        battle.Input.ReleaseKey(Key.Digit1);
        battle.Tap(next, 6);
        Assert.Equal(LongStrike, battle.Action);
    }

    /// <summary>The disc lies below the middle, where foes stand whom a skill is meant for.</summary>
    [Fact]
    public void KeysUseSkillsAlsoWhileTheMouseIsWhereFingersTakeThemBack()
    {
        var button = battle.Find(ButtonType.SKILL, 0);
        battle.Drag(button, button + new Vector2(0, 60));
        var disc = battle.Hands.Buttons.Find(b => b.Type == ButtonType.CANCEL)!.Rect.ScreenCentre();
        battle.Input.Move(0, disc);
        battle.Frames(1);
        battle.Drop(disc, 20);
        Assert.Equal(0u, battle.Action);

        battle.Input.Hover(disc);
        battle.Tap(Key.Digit3, 6);
        Assert.Equal(Stomp, battle.Action);
        battle.Frames(40);
        battle.Hold(Key.Digit1, 10);
        battle.Release(Key.Digit1, 6);
        Assert.Equal(LongStrike, battle.Action);
    }

    /// <summary>After a short press he begins to walk only when the key is up again.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(10)]
    public void AHeroWhoWasSteeredByKeysStopsWithThemThoughAFingerRests(int frames)
    {
        battle.Drag(battle.FromMiddle(-0.2f, 0.1f));
        battle.Hold(Key.D, frames);
        battle.Release(Key.D, 12);
        var stop = battle.Place;
        battle.Frames(10);
        Assert.Equal(stop, battle.Place);
    }

    /// <summary>Quick hands press the next key while the last one is still down.</summary>
    [Theory]
    [InlineData(Key.Digit1, Key.J, LongStrike)]
    [InlineData(Key.Digit1, Key.Digit3, LongStrike, Stomp)]
    [InlineData(Key.Digit3, Key.Space, Stomp, Dodge)]
    public void AKeyThatWasOnlyHitCountsThoughAnotherOneFollowsAtOnce(Key first, Key second, params uint[] deeds)
    {
        battle.Hero.Position.Set(FVector.Zero);
        battle.Hold(first, 2);
        battle.Hold(second, 1);
        battle.Release(first);
        battle.Release(second);
        Assert.Equal(deeds, Deeds(45));
    }

    /// <summary>A finger holds one button, which another button takes from it, but no skill.</summary>
    [Theory]
    [InlineData(ButtonType.SKILL, 0, ButtonType.SKILL, 2, LongStrike)]
    [InlineData(ButtonType.SKILL, 0, ButtonType.DODGE, -1, Dodge)]
    [InlineData(ButtonType.DODGE, -1, ButtonType.SKILL, 0, Dodge)]
    public void OneButtonIsHeldAtATime(ButtonType type, int index, ButtonType other, int otherIndex, uint deed)
    {
        var (held, next) = (battle.Find(type, index), battle.Find(other, otherIndex));
        battle.Hero.Position.Set(FVector.Zero);
        battle.Input.Press(1, held);
        battle.Frames(2);
        battle.Input.Press(2, next);
        battle.Frames(1);
        battle.Input.Release(2, next);
        battle.Input.Release(1, held);
        Assert.Equal([deed], Deeds(45));
    }

    [Fact]
    public void AThirdFingerPressesNothing()
    {
        battle.Input.Press(1, battle.FromMiddle(-0.4f, 0));
        battle.Input.Press(2, battle.FromMiddle(-0.2f, 0));
        battle.Frames(1);
        battle.Input.Press(3, battle.Find(ButtonType.DODGE));
        Assert.Empty(Deeds(6));
    }

    [Fact]
    public void EscapeTakesAnAimBackWithoutPausing()
    {
        int pauses = 0;
        battle.Hands.SettingClicked += () => pauses++;
        battle.Hold(Key.Digit1, 10);
        battle.Tap(Key.Escape);
        battle.Release(Key.Digit1, 6);
        Assert.Equal((0u, 0), (battle.Action, pauses));
        battle.Tap(Key.Escape);
        Assert.Equal(1, pauses);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APressIsSeenInTheFrameThatTakesIt(bool isKey)
    {
        var button = battle.Hands.Buttons.Find(button => button.Type == ButtonType.ATTACK)!;
        if (isKey) battle.Input.PressKey(Key.J);
        else battle.Input.Press(0, button.Rect.ScreenCentre());
        battle.Frames(1);
        Assert.Equal(button.OnEnterColor, button.Target!.Color);
    }

    [Fact]
    public void APressCountsOnceHoweverSlowTheFrame()
    {
        int presses = 0;
        battle.Hands.AutoPlayClicked += () => presses++;
        battle.Frames(1, seconds: 0.2f);
        battle.Input.PressKey(Key.Tab);
        battle.Frames(1, seconds: 0.2f);
        Assert.Equal(1, presses);
    }

    [Theory]
    [InlineData(false, LongStrike)]
    [InlineData(true, 0)]
    public void ASkillButtonPulledAsideCastsUnlessItIsLetGoOverTheCancelDisc(bool cancels, uint action)
    {
        var button = battle.Find(ButtonType.SKILL, 0);
        battle.Drag(button, button + new Vector2(0, 60), button + new Vector2(0, 120));
        var disc = battle.Hands.Buttons.Find(b => b.Type == ButtonType.CANCEL)!.Rect.ScreenCentre();
        // The thumb that steers may cross it.
        battle.Input.Press(1, battle.FromMiddle(-0.4f, 0));
        battle.Frames(10);
        battle.Input.Move(1, disc);
        battle.Frames(1);
        battle.Input.Release(1, disc);
        battle.Frames(1);
        var end = cancels ? disc : button + new Vector2(-60, 120);
        battle.Input.Move(0, end);
        battle.Frames(1);
        battle.Drop(end, 6);
        Assert.Equal(action, battle.Action);
    }

    [Fact]
    public void TheCancelDiscSaysSoWhileTheFingerIsOnItAndAMomentLonger()
    {
        var button = battle.Find(ButtonType.SKILL, 0);
        battle.Drag(button, button + new Vector2(0, 60));
        var disc = battle.Hands.Buttons.Find(b => b.Type == ButtonType.CANCEL)!;
        var word = disc.Object.Find("CancelText")!;
        Assert.False(word.ActiveSelf);
        var place = disc.Rect.ScreenCentre();
        battle.Input.Hover(place);
        battle.Input.Move(0, place);
        battle.Frames(2);
        Assert.True(word.ActiveInHierarchy);
        battle.Drop(place, 6);
        Assert.True(word.ActiveInHierarchy);
        battle.Frames(12);
        Assert.False(disc.Object.ActiveSelf);
    }

    [Fact]
    public void TheCancelDiscSaysSoAlsoWhenTheOtherFingerHasPressedIt()
    {
        var aim = battle.Find(ButtonType.SKILL, 0) + new Vector2(0, 60);
        battle.Drag(battle.Find(ButtonType.SKILL, 0), aim);
        var disc = battle.Hands.Buttons.Find(b => b.Type == ButtonType.CANCEL)!;
        battle.Input.Press(1, disc.Rect.ScreenCentre());
        battle.Frames(1);
        battle.Input.Release(1, disc.Rect.ScreenCentre());
        battle.Frames(20);
        Assert.True(disc.Object.Find("CancelText")!.ActiveInHierarchy);
        battle.Drop(aim, 6);
        Assert.Equal(0u, battle.Action);
    }

    [Fact]
    public void AHeroIsJoinedToTheFoeToWhomHeRunsUntilHeIsThere()
    {
        battle.Hero.Position.Set(new(0, -2));
        battle.Frames(1);
        battle.Tap(Key.J);
        var line = MapSingleton.Instance!.ModelContainer.GetInChildren<NormalMoveInputVisualController>()!.Object;
        var way = line.Find("Way")!.Get<Line>()!;
        Assert.False(way.Enabled);
        for (int i = 0; i < 20 && !way.Enabled; i++) battle.Frames(1);
        Assert.Equal((true, true), (way.Enabled, line.Find("Goal")!.ActiveSelf));
        battle.Frames(30);
        Assert.Equal((false, false), (way.Enabled, line.Find("Goal")!.ActiveSelf));
    }

    [Fact]
    public void AnAimThatWasTakenBackIsForgotten()
    {
        battle.Tap(Key.Q, 30);
        var button = battle.Find(ButtonType.SKILL, 0);
        battle.Hold(Key.W, 30);
        battle.Release(Key.W);
        battle.Drag(button, button + new Vector2(0, 60), button + new Vector2(0, 120));
        var cancel = battle.Hands.Buttons.Find(b => b.Type == ButtonType.CANCEL)!.Rect.ScreenCentre();
        battle.Input.Move(0, cancel);
        battle.Frames(1);
        battle.Drop(cancel, 6);

        battle.Hold(Key.S, 90);
        battle.Release(Key.S);
        battle.Drag(button, button - new Vector2(0, 60), button - new Vector2(0, 120));
        battle.Drop(button - new Vector2(0, 120), 6);
        Assert.Equal(0u, battle.Action);
    }

    [Fact]
    public void AnAimEndsWhenItsHeroGoes()
    {
        battle.Hold(Key.Digit1, 10);
        battle.Client.RequestHeroSwitch(battle.Client.GameLogic!.Heroes[1].Id);
        battle.Frames(30);
        Assert.DoesNotContain(battle.Hands.Buttons, button => button.Type == ButtonType.CANCEL);
        battle.Release(Key.Digit1, 6);
        Assert.Equal(0u, battle.Action);
    }

    [Fact]
    public void TheMouseSteersFlicksAndStrikes()
    {
        var start = battle.Place;
        battle.Drag([.. Enumerable.Range(0, 20).Select(i => battle.FromMiddle(-0.3f, -0.1f + i * 0.01f))]);
        Assert.True(battle.Place.Y > start.Y + 0.5f);
        battle.Drop(battle.FromMiddle(-0.3f, 0.1f), 8);
        Assert.Equal(0u, battle.Action);

        battle.Drag(battle.FromMiddle(0, 0), battle.FromMiddle(0.15f, 0), battle.FromMiddle(0.3f, 0));
        battle.Drop(battle.FromMiddle(0.3f, 0), 3);
        Assert.Equal(Dodge, battle.Action);

        battle.Frames(20);
        battle.Drag(battle.FromMiddle(-0.2f, 0.1f));
        battle.Drop(battle.FromMiddle(-0.2f, 0.1f), 5);
        Assert.True(battle.Hero.IsAutoAttack(battle.Action) || battle.Hero.IsEmptyAutoAttack(battle.Action));
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void AFlickCountsOnceAtEveryRateOfFrames(int rate)
    {
        var start = battle.FromMiddle(0, 0);
        battle.Input.Press(0, start);
        battle.Frames(1, 1f / rate);
        for (float time = 0; time < 0.18f; time += 1f / rate)
        {
            battle.Input.Move(0, start += new Vector2(1000f / rate, 0));
            battle.Frames(1, 1f / rate);
        }
        battle.Drop(start, 4);
        Assert.Equal(Dodge, battle.Action);
        // One flick is one dodge of three.
        battle.Frames(20);
        Assert.Equal(2u, ((StackedCooldown)battle.Hero.Resource(Dodge)!).StackCount);
    }

    [Fact]
    public void ALostWindowLeavesNothingHeld()
    {
        battle.Hold(Key.D, 5);
        battle.Hold(Key.Digit1, 10);
        battle.Input.LetGo();
        battle.Frames(8);
        var stop = battle.Place;
        battle.Frames(10);
        Assert.Equal((stop, 0u), (battle.Place, battle.Action));
        Assert.DoesNotContain(battle.Hands.Buttons, button => button.HeldByKey);

        battle.Tap(Key.Digit3, 5);
        Assert.Equal(Stomp, battle.Action);
    }

    [Fact]
    public void WhatIsLetGoDuringAPauseIsLetGo()
    {
        battle.Hold(Key.D, 10);
        battle.Client.Pause(false);
        battle.Frames(5);
        battle.Release(Key.D);
        battle.Client.Resume(false);
        battle.Frames(8);
        var stop = battle.Place;
        battle.Frames(10);
        Assert.Equal(stop, battle.Place);
    }

    [Fact]
    public void AFingerThatStaysDownDuringAPauseSteersOn()
    {
        battle.Drag(battle.FromMiddle(0, 0), battle.FromMiddle(0.02f, 0), battle.FromMiddle(0.05f, 0),
            battle.FromMiddle(0.06f, 0));
        battle.Client.Pause(isBattleFx: true);
        battle.Frames(5);
        battle.Client.Resume(isBattleFx: true);
        battle.Frames(5);
        Assert.Equal(Walk, battle.Action);

        battle.Tap(Key.Escape, 5);
        battle.Drop(battle.FromMiddle(0.1f, 0));
        battle.Drag(battle.FromMiddle(-0.7f, 0), battle.FromMiddle(-0.6f, 0));
        battle.Tap(Key.Escape, 8);
        Assert.Equal((false, 0u), (battle.Client.IsPaused, battle.Action));
    }

    [Fact]
    public void AnotherHeroBringsItsOwnCards()
    {
        uint former = battle.Hero.Id;
        battle.Tap(Key.Q, 30);
        Assert.NotEqual(former, battle.Hero.Id);
        Assert.Equal(battle.Hero.Skills.ToArray().Select(skill => skill.ActionID),
            battle.Hands.Buttons.Where(button => button.Type == ButtonType.SKILL)
                .OrderBy(button => button.ButtonIndex).Select(button => button.ActionID));
    }

    /// <summary>What the hero does from now on, in its order.</summary>
    uint[] Deeds(int frames)
    {
        var seen = new List<uint>();
        for (int i = 0; i < frames; i++)
        {
            battle.Frames(1);
            if (battle.Action != 0 && !seen.Contains(battle.Action)) seen.Add(battle.Action);
        }
        return [.. seen];
    }
}
