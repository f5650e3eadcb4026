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
}
