namespace Vorsk.Client.Tests;

public sealed class TextStateEventClipTests : IDisposable
{
    readonly ClientFixture client = new();

    public void Dispose() => client.Dispose();

    [Fact]
    public void TextsFollowEachOtherAndTheLastOneStays()
    {
        var label = new SceneObject("Subtitle").Add<Label>();
        var timeline = new SceneObject("Scene").Add<Timeline>(made => made.Tracks =
        [
            new()
            {
                Bound = label.Object,
                Clips =
                [
                    new TextStateEventClip { At = 0.2f, Length = 0.3f, InputText = "Who is there?" },
                    new TextStateEventClip { At = 0.5f, Length = 0.2f, InputText = "Only me." },
                ],
            },
            new() { Bound = new("Nothing to write on"), Clips = [new TextStateEventClip { InputText = "Lost" }] },
        ]);
        var seen = new List<string>();
        for (int i = 0; i < 15; i++)
        {
            client.Frame();
            if (seen.LastOrDefault() != label.Text) seen.Add(label.Text);
        }
        Assert.Equal(["", "Who is there?", "Only me."], seen);
        Assert.False(timeline.Playing);
    }
}
