namespace Vorsk.Client.Tests;

public sealed class HeroStageTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly HeroStage stage;

    public HeroStageTests()
    {
        ClientMstDataManager.Instance.Load();
        AssetBundleManager.Instance.Init(new());
        stage = game.Scene.Templates.Create("HeroStage", game.Stage.Canvas.Object).Get<HeroStage>()!;
        game.Frames(2);
    }

    public void Dispose() => game.Dispose();

    /// <summary>Workers read the models.</summary>
    void Await()
    {
        game.Until(() => !stage[0].IsLoading && !stage[1].IsLoading);
        game.Frame();
    }

    [Fact]
    public void WhoWasWantedLastStandsThere()
    {
        stage.AttachHeroModelMain(101, 1);
        stage.AttachHeroModelMain(201, 1);
        stage.AttachHeroModelMain(302, 0);
        stage.AttachHeroModelMain(0, 0);
        Await();
        Assert.Equal(("hero_201_bundle", null, 1),
            (stage[1].Model!.Name, stage[0].Model, game.Scene.Roots.Count(static root => root.Name == "HeroSet")));
        stage.Object.Destroy();
        game.Frames(2);
        Assert.DoesNotContain(game.Scene.Roots, static root => root.Name == "HeroSet");
    }

    /// <summary>As when news of a party come before the server's answer to the player's choice.</summary>
    [Fact]
    public void WhoIsWantedAgainWhileHeComesStandsThere()
    {
        foreach (uint hero in (uint[])[101, 201, 101]) stage.AttachHeroModelMain(hero, 1);
        Await();
        game.Frames(5);
        Assert.Equal("hero_101_bundle", Assert.Single(stage[1].Model!.Object.Parent!.Children).Name);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NothingCanBeTouchedUntilTheHeroIsThereOrTheStageGone(bool leaves)
    {
        var pointers = game.Stage.Interface.Pointers;
        stage.AwaitHero(101);
        Assert.False(pointers.Enabled);
        if (leaves) stage.Object.Destroy();
        game.Until(() => pointers.Enabled);
        Assert.Equal(leaves, stage[1].Model is null);
    }

    [Fact]
    public void WhoseFigureCantBeBuiltHoldsNobodyUpAndLeavesHisStandEmpty()
    {
        stage.AttachHeroModelMain(201, 1);
        Await();
        stage[1].Show("SkillCard");
        Await();
        Assert.Null(stage[1].Model);
        stage.AttachHeroModelMain(101, 1);
        Await();
        Assert.Equal("hero_101_bundle", stage[1].Model!.Name);
    }

    [Theory]
    [InlineData("angry")]
    [InlineData("laugh")]
    public void WhoHasDoneSomethingBreathesAgain(string move)
    {
        const uint kiln = 511;
        stage.AttachCreepModelFlow(kiln, 1);
        Await();
        var figure = stage[1].Model!.Get<FigureMood>()!;
        stage[1].Play(move);
        Assert.Equal(move, figure.Current);
        game.Until(() => figure.Current == FigureMood.Calm);
        stage[1].Play(move);
        Assert.Equal(move, figure.Current);
    }

    /// <summary>Even in a broad stage, and with room for the names below them.</summary>
    [Fact]
    public void AllThreeAreInThePicture()
    {
        (stage.Eye, stage.Tilt, stage.Breadth, stage.Rise, stage.Sides) = (new(0, 4.4f, -14), 9, 25, 22, new(1.75f, 1.1f, 0));
        for (int i = 0; i < 3; i++)
        {
            var (feet, head) = (stage.PlaceOf(i, 0), stage.PlaceOf(i, 1.8f));
            Assert.InRange(feet.X, 0, 1);
            Assert.InRange(feet.Y, 0.1f, 1);
            Assert.InRange(head.Y, 0, 1);
        }
    }

    [Fact]
    public void WhoCanChangeChangesOnceAndBack()
    {
        stage.AttachHeroModelMain(302, 1);
        Await();
        var model = stage[1].Model!;
        var (usual, other) = (model.ModelNode.Model, game.Scene.Templates.Load<FigureModel>("figures/open-flame"));
        model.TransformationStart();
        Assert.Same(usual, model.ModelNode.Model);
        model.TransformModel = other;
        model.TransformationStart();
        model.TransformationStart();
        Assert.Equal((other, true), (model.ModelNode.Model, model.IsTransformed));
        model.TransformationEnd();
        model.TransformationEnd();
        Assert.Equal((usual, false), (model.ModelNode.Model, model.IsTransformed));
    }
}
