namespace Vorsk.Engine.Tests;

public sealed class AnimatorTests : IDisposable
{
    const string Panel = """
        <House id="Panel">
          <Lamp id="Porch" power="0"/>
          <Clip name="Rest"/>
          <Clip name="Open" when="open" length="1" speed="Pace" next="Glow">
            <Track of="Porch" field="power" keys="0 0; 1 10"/>
            <Event at="0" call="OnBurnt"/>
            <Event at="0.5" call="OnKnock(half)"/>
            <Event at="1" call="OnKnock"/>
          </Clip>
          <Clip name="Glow" loop="yes" length="1">
            <Track of="Porch" field="power" keys="0 20; 1 30"/>
            <Event at="0.5" call="OnFlicker(2)"/>
          </Clip>
          <Clip name="Shut" length="1" layer="1"><Track of="Porch" field="enabled" keys="0 yes; 1 no"/></Clip>
        </House>
        """;
    readonly Scene scene = new();
    readonly TemplateFolder folder = new();
    readonly House house;
    readonly Animator animator;

    public AnimatorTests()
    {
        house = folder.Write("Panel.xml", Panel).Templates.Create("Panel").Get<House>()!;
        animator = house.Get<Animator>()!;
    }

    public void Dispose() => folder.Dispose();

    void Frames(int count, float seconds = 0.25f)
    {
        for (int i = 0; i < count; i++) scene.Frame(seconds);
    }

    [Fact]
    public void ATriggerStartsAClipThatCallsItsEventsAndLeadsToTheNext()
    {
        Frames(1);
        Assert.Equal("Rest", animator.Current()!.Name);

        animator.SetTrigger("open");
        Frames(2);
        Assert.Equal(5, house.Porch!.Power);
        Assert.Equal(["burnt"], house.Calls);

        Frames(3);
        Assert.Equal("Glow", animator.Current()!.Name);
        Assert.Equal(["burnt", "knock half", "knock nobody"], house.Calls);

        Frames(7);
        Assert.Equal(["flicker 2", "flicker 2"], house.Calls[3..]);
        Assert.True(animator.Progress() > 1);
    }

    /// <summary>As at home, in a game that stays open.</summary>
    [Fact]
    public void ALoopStillMovesAfterMillionsOfRounds()
    {
        animator.Play("Glow", time: 4_000_000);
        Frames(10, 0.01f);
        Assert.Equal(21, house.Porch!.Power, 3);
    }

    [Fact]
    public void ClipsPlayBackwardsAndStandStillByTheirParameter()
    {
        animator.SetFloat("Pace", -1);
        animator.Play("Open", time: 1);
        Frames(3);
        Assert.Equal(2.5f, house.Porch!.Power, 3);
        Assert.Equal(["knock nobody", "knock half"], house.Calls);

        animator.SetFloat("Pace", 0);
        animator.Play("Open", time: 0.4f);
        Frames(2);
        Assert.Equal(4, house.Porch.Power, 3);
        Assert.Equal(2, house.Calls.Count);
    }

    [Fact]
    public void ACrossFadeMixesFromThePresentPose()
    {
        animator.Speed = 0;
        animator.Play("Open", time: 1);
        animator.Evaluate(0);
        animator.CrossFade("Glow", 0.5f, time: 0, faded: 0.25f);
        animator.Evaluate(0);
        Assert.Equal(12.5f, house.Porch!.Power, 3);
    }

    [Fact]
    public void ParametersThatStillHoldDoNotBringAClipBack()
    {
        animator.SetInt("open", 1);
        Frames(1);
        animator.Play("Rest");
        animator.SetInt("Stage", 3);
        Frames(1);
        Assert.Equal("Rest", animator.Current()!.Name);
    }

    [Fact]
    public void WhatIsShownAgainBeginsAnew()
    {
        animator.Play("Glow");
        Frames(1);
        house.Object.ActiveSelf = false;
        house.Object.ActiveSelf = true;
        Frames(1);
        Assert.Equal("Rest", animator.Current()!.Name);
    }

    [Fact]
    public void AMissingClipIsHarmlessAndLayersPlaySideBySide()
    {
        animator.Play("Nowhere");
        animator.Play("Open", layer: 1);
        Frames(1);
        Assert.Equal("Rest", animator.Current()!.Name);
        Assert.Equal("Shut", animator.Current(1)!.Name);
        Frames(4);
        Assert.False(house.Porch!.Enabled);
    }

    [Theory]
    [InlineData("<Track of='Shed' field='power' keys='0 1'/>", "There is no object 'Shed' here.")]
    [InlineData("<Track of='Porch' field='power' keys='0 1; 0 2'/>", "The keys of a track follow each other in time.")]
    [InlineData("<Track of='Porch' field='power' keys='0 high'/>", "'high' is no number.")]
    [InlineData("<Event call='OnFire'/>", "The object of the clip has no operation 'OnFire'.")]
    [InlineData("<Key/>", "A clip holds <Track> and <Event>, not <Key>.")]
    public void FaultsOfAClipAreToldWithTheirLine(string content, string fault)
    {
        using var other = new TemplateFolder();
        other.Write("Bad.xml", $"<House>\n<Lamp id='Porch'/><Clip name='A' next='A'>\n{content}</Clip></House>");
        Assert.Equal([$"Bad.xml:3: {fault}"], Assert.Throws<TemplateException>(() => other.Templates.Create("Bad")).Faults);
    }
}
