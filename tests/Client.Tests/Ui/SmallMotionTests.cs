using System.Numerics;

namespace Vorsk.Client.Tests;

/// <summary>Components that move or switch one thing, each on an object of its own.</summary>
public sealed class SmallMotionTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly SceneObject thing = new("Thing");

    public void Dispose() => game.Dispose();

    [Fact]
    public void ThingsRiseFollowAndLieBelow()
    {
        var leader = new SceneObject("Leader");
        leader.Transform.Position = new(4, 5, 6);
        thing.Add<LabelMoveAnimation>();
        var shadow = new SceneObject("Shadow").Add<OnTheGroundLookUp>(made => made.Parent = leader.Transform);
        var camera = new SceneObject("Camera")
            .Add<CameraSmoothDamp>(made => (made.Target, made.Offset) = (leader, new(0, 10, -10)));
        game.Frames(30);
        Assert.Equal(9, thing.Transform.Position.Y, 0.01f);
        Assert.Equal(new Vector3(4, 0, 6), shadow.Transform.Position);
        Assert.Equal(0, Vector3.Distance(Vector3.UnitY, shadow.Transform.Forward), 0.001f);
        Assert.Equal(0, Vector3.Distance(new(4, 15, -4), camera.Transform.Position), 0.05f);
    }

    [Fact]
    public void TheInterfaceInTheWorldSeesAsWideAsTheBattle()
    {
        game.Scene.Load("gallery/diagnostics/Map");
        game.Frames(2);
        MapSingleton.Instance!.GameplayCamera.FieldOfView = 31;
        var camera = new SceneObject("Camera").Add<WorldSpaceUICamera>();
        game.Frame();
        Assert.Equal(31, camera.Get<Camera>()!.FieldOfView);
    }

    [Fact]
    public void APointOfTheLogStandsWhereTheBattleHasIt()
    {
        thing.Add<CollisionTestC>(static made => (made.X, made.Y) = (8192, -2048));
        game.Frame();
        Assert.Equal(new Vector3(2, -0.5f, 1), thing.Transform.LocalPosition);
    }

    [Fact]
    public void APanelOfMissionsUnfoldsAndFoldsAgain()
    {
        var panel = new SceneObject("Panel", game.Stage.Canvas.Object).Add<MissionSelectUI>(static made =>
            made.Get<Animator>()!.Clips =
            [
                new Clip { Name = "Rest", Length = 1 },
                new Clip { Name = "MissionPanelAnimation", Length = 1, SpeedParameter = "AnimationSpeed" },
            ]);
        var animator = panel.Get<Animator>()!;
        panel.OnMissionPanelClick();
        game.Frames(5);
        Assert.Equal(0.5f, animator.Progress(), 0.01f);
        panel.OnMissionPanelClick();
        game.Frames(3);
        Assert.Equal(0.7f, animator.Progress(), 0.01f);
    }

    [Fact]
    public void ADesignedMoveRunsOnlyWhileItsPieceIsThere()
    {
        var piece = new SceneObject("Piece", game.Stage.Canvas.Object)
            .Add<UIMovementController>(made => (made.EndPos, made.Length) = (new(50, 0), 0.2f));
        piece.Object.ActiveSelf = false;
        piece.StartMovement();
        game.Frames(4);
        Assert.Equal(Vector2.Zero, piece.Rect.AnchoredPosition);
        piece.Object.ActiveSelf = true;
        piece.StartMovement();
        game.Frames(4);
        Assert.Equal(new(50, 0), piece.Rect.AnchoredPosition);
    }

    [Fact]
    public void TheHandKeepsToItsMove()
    {
        string[] moves = ["hand_pointup", "hand_flickup", "hand_dodgeflick"];
        thing.Add<Animator>(made => made.Clips = [.. moves.Select(static name => new Clip { Name = name, Length = 1 })]);
        var hand = thing.Add<HandPointerAnimation>();
        game.Frame();
        hand.Current = HandPointerAnimation.State.FlickUp;
        game.Frames(2);
        Assert.Equal("hand_dodgeflick", thing.Get<Animator>()!.Current()!.Name);
    }

    [Fact]
    public void CopiesOfAModelDontMoveInStep()
    {
        float[] begun = [.. Enumerable.Range(0, 5).Select(_ =>
        {
            var copy = new SceneObject("Copy");
            copy.Add<Animator>(static made => made.Clips = [new Clip { Name = "Take 001", Length = 1000, Loop = true }]);
            copy.Add<RandomStartAnimation>();
            game.Frame();
            return copy.Get<Animator>()!.Progress();
        })];
        Assert.Equal(begun.Length, begun.Distinct().Count());
    }

    [Fact]
    public void APictureOfADisturbanceCoversAFigureUntilItIsOver()
    {
        var figure = new SceneObject("Figure", thing).Add<Figure>();
        figure.Add<GlitchSwap_Child>();
        var all = thing.Add<GlitchSwap_Master>(static made => made.GlitchedMaterial = new(1, 0, 0, 0.5f));
        game.Frame();
        all.GlitchON_Master();
        all.GlitchON_Master();
        Assert.Equal((new Color(1, 0, 0), 0.5f), (figure.HighlightColor, figure.Highlight));
        all.SwapMaterials_Master();
        all.GlitchOFF_Master();
        Assert.Equal((Color.White, 0f), (figure.HighlightColor, figure.Highlight));
    }

    [Fact]
    public void AFlipBookTurnsItsPagesOverAndOver()
    {
        var picture = thing.Add<SpriteSheetImage>();
        var book = thing.Add<AnimatedSprite>(made => (made.Fps, made.CurrentImage, made.SpriteSheetInfoList) = (10, picture,
            [new("commonui", "a"), new("commonui", "b")]));
        List<string?> seen = [];
        for (int i = 0; i < 4; i++)
        {
            game.Frame();
            seen.Add(picture.SpriteName);
        }
        Assert.True(book.Running);
        Assert.Equal(["b", "a", "b", "a"], seen);
    }

    [Fact]
    public void PartsOfABattleTellWhatHasHappened()
    {
        game.AddRoot();
        List<object?> heard = [];
        App.EventSystem.Subscribe(ConstEvents.BattleCleanup_EndAnimation, (_, _, param) => heard.AddRange(param));
        var changed = new GameEvent();
        thing.Add<GameEventListener>(made => made.Event = changed).Response += () => heard.Add("changed");
        game.Frame();
        thing.Add<PlayerUIAnimatorEventTrigger>(made => made.SwitchSpriteEvent = changed).OnSwitchSpriteEvent();
        thing.Add<DefeatUIHandler>().ReturnToMenu();
        Assert.Equal(["changed", false], heard);
    }

    [Fact]
    public void ABattleCanHaveALogOfItsOwn()
    {
        var log = new KelEngineToDriveLog();
        log.LogInfo("begun");
        log.LogError("lost");
        string path = DataFolder.Get("gameplay_log.txt");
        Assert.Equal(["begun", "lost"], File.ReadAllLines(path));
        _ = new KelEngineToDriveLog();
        Assert.Empty(File.ReadAllLines(path));
    }
}
