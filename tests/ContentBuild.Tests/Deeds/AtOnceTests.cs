using KelGameLogic;

namespace Vorsk.ContentBuild.Tests;

/// <summary>Often more than one thing happens to somebody at once, and one may take the other's place.</summary>
public class AtOnceTests
{
    const uint Anvil = 101, Snapper = 503;

    static void Step(EmptyField field, int steps)
    {
        for (int i = 0; i < steps; i++) field.Step();
    }

    /// <summary>The grab also stuns.</summary>
    [Fact]
    public void ASnapperDragsAHeroAllTheWay()
    {
        var field = new EmptyField(Anvil, FVector.Zero);
        uint snapper = field.AddCreep(Snapper, new(0, 4));
        var grab = EmptyField.Actions.Single(action => EmptyField.Content.SourceOf(action).Name == "snapper/grab");
        field.Start(grab, snapper, field.Hero.Id, default, isQuickCast: false);
        Step(field, 40);
        Assert.InRange(field.Hero.Position.End.y.ToDouble(), 2, 3);
    }
}
