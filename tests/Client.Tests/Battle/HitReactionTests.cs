namespace Vorsk.Client.Tests;

public sealed class HitReactionTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AFigureTurnsAllWhiteForItsFirstBlowAndKeepsItsColoursUnderMany()
    {
        var figure = new SceneObject("Figure").Add<Figure>();
        var reaction = new HitReaction(figure);
        reaction.Begin(default);
        reaction.Advance(0.1f);
        Assert.Equal(0.75f, figure.Highlight, 2);
        for (int i = 0; i < 10; i++)
        {
            reaction.Advance(0.2f);
            reaction.Begin(default);
        }
        reaction.Advance(0.1f);
        Assert.Equal(0.375f, figure.Highlight, 2);
        reaction.Advance(0.3f);
        Assert.Equal(0, figure.Highlight);
        reaction.Begin(default);
        reaction.Advance(0.1f);
        Assert.Equal(0.75f, figure.Highlight, 2);
    }
}
