using System.Numerics;

namespace Vorsk.Client.Tests;

/// <summary>The gallery's page of small pieces, used as a player would.</summary>
public sealed class PiecesTests : IDisposable
{
    readonly ClientFixture game = new();

    public PiecesTests()
    {
        game.Scene.Templates.Create("gallery/Pieces");
        game.Frame();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void AnObjectiveCountsAndRestsOnceItIsReached()
    {
        var embers = Find<BattleObjectiveUI>("Embers");
        Assert.Equal(("1/5", false), (Text("Embers/ProgressText"), embers.IsDefaultObjective));
        embers.InitDefault();
        Assert.True(embers.IsDefaultObjective);
        for (int i = 0; i < 6; i++) Find<Button>("Gather").Click();
        Assert.Equal(("5/5", true), (Text("Embers/ProgressText"), embers.IsDefaultObjective));
        embers.Hide();
        game.Frames(5);
        Assert.False(embers.Alive());
    }

    [Fact]
    public void ThePanelsButtonsDoWhatTheBattlesButtonDoes()
    {
        int presses = 0;
        BattleInputManager.Instance!.ObjectiveClicked += () => presses++;
        var panel = game.Scene.Find("Objectives")!.GetInParents<BattleObjectiveUIPanel>()!;
        panel.SetObjectiveActive();
        panel.CloseObjective();
        Assert.Equal(2, presses);
    }

    [Fact]
    public void OneSpellTooManyTakesThePlaceOfTheFirst()
    {
        var list = Find<SpellListHandler>("SpellList");
        Assert.Equal([1u, 3u], list.GetSelectedSpellIDList());
        Click(3);
        Assert.Equal([3u, 4u], list.GetSelectedSpellIDList());
        Click(2);
        Assert.Equal([4u], list.GetSelectedSpellIDList());

        void Click(int index)
        {
            List<SpellListItemHandler> items = [];
            list.Object.GetAll(items, inactive: false);
            items[index].Get<Button>()!.Click();
        }
    }

    [Fact]
    public void ARestIsCountedDownToItsEnd()
    {
        Assert.Equal("8", Text("Skill/Left"));
        game.Frames(45);
        Assert.Equal("4", Text("Skill/Left"));
        game.Frames(45);
        Assert.Equal(("", 0), (Text("Skill/Left"), Find<Image>("Skill/IndicatorImage").FillAmount));
    }

    [Fact]
    public void ThePadFollowsAFingerThatHoldsNoSkill()
    {
        var pad = Find<FloatingDPad>("Pad");
        var handle = Find<Image>("Pad/Handle").Rect;
        var farAbove = pad.Rect.ScreenCentre() + new Vector2(0, 5000);
        game.Input.Press(3, farAbove);
        game.Frame();
        Assert.Equal(new(0, (int)(pad.Radius * 0.7f)), Vector2.Truncate(handle.AnchoredPosition));
        game.Input.Release(3, farAbove);
        game.Frames(2);
        Assert.False(handle.Object.ActiveSelf);
        var skill = Find<Button>("Skill").Rect.ScreenCentre();
        game.Input.Press(4, skill);
        game.Frame();
        Assert.False(handle.Object.ActiveSelf);
        game.Input.Release(4, skill);
        game.Frame();
    }

    T Find<T>(string path) where T : Component => game.Scene.Find(path)!.Get<T>()!;
    string Text(string path) => Find<Label>(path).Text;
}
