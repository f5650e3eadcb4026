using static Vorsk.Client.BattleUIType;

namespace Vorsk.Client.Tests;

public sealed class LessonControlsTests : IDisposable
{
    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    [Fact]
    public void WhatALessonTakesAwayStaysAwayWhenTheWindowTurns()
    {
        var hands = battle.Hands;
        hands.SetVisible(false, All);
        hands.SetActive(false, All);
        uint hero = battle.Hero.Id;
        battle.Tap(Key.Q, 30);
        Assert.Equal(hero, battle.Hero.Id);
        hands.SetVisible(true, Joystick);
        hands.SetActive(true, Joystick | DodgeSwipe);
        foreach (bool upright in new[] { true, false })
        {
            battle.Turn(upright);
            Assert.True(hands.IsVisible(Joystick) && hands.IsActive(Joystick));
            Assert.False(hands.IsVisible(SkillsNormal) || hands.IsActive(SkillsNormal) || hands.IsVisible(Attack));
        }
        // A lying window has a button for what is a swipe upright.
        Assert.True(hands.IsVisible(DodgeButton) && hands.IsActive(DodgeButton));
    }

    [Fact]
    public void WhatALessonSaysIsBackAtItsPlaceOnceTheWindowLiesAgain()
    {
        Scene.Current.Templates.Create("CoreUI");
        var band = ControlFinder.Find(Scene.Current, FirstBattle.Say(new() { Hint = "#lesson_move" }).Object.Name + "/Band")!;
        battle.Frames(2);
        var place = ((RectTransform)band.Transform).ScreenCentre();
        foreach (bool upright in new[] { true, false })
        {
            battle.Turn(upright);
            battle.Frames(2);
        }
        Assert.Equal(place, ((RectTransform)band.Transform).ScreenCentre());
    }
}
