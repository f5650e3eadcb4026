using System.Numerics;

namespace Vorsk.Engine.Tests;

public class FigureTests
{
    static readonly Templates Content = new(ContentFolder.Get("."));
    readonly Scene scene = new();

    [Fact]
    public void EveryFigureCanFightWinAndLoseWithinItsBudget()
    {
        string[] wanted = ["idle", "run", "attack", "hit", "stun", "death", "victory_01pre", "defeat_02loop", "gacha", "ui_ulti"];
        int fighters = 0;
        foreach (string name in Content.Names.Where(static name => name.StartsWith("figures/", StringComparison.Ordinal)))
        {
            if (Content.AssetType(name) != typeof(FigureModel)) continue;
            var model = Content.Load<FigureModel>(name);
            // Crates and other things only stand about.
            if (model.Moves?.All.Any(static clip => clip.Name == "run") != true) continue;
            fighters++;
            Assert.All(wanted, move => Assert.Contains(model.Moves.All, clip => clip.Name == move));
            // Bosses are larger, and few.
            Assert.True(model.Battle.Triangles <= (model.Size > 1.3f ? 2500 : 1000),
                $"{name} has {model.Battle.Triangles} triangles");
        }
        Assert.True(fighters > 19);
    }

    [Fact]
    public void HandsStayUprightWhileTheArmTurns()
    {
        var figure = new SceneObject("Anvil").Add<Figure>(f => f.Model = Content.Load<FigureModel>("figures/anvil"));
        var before = figure.Place(Joint.HandR);
        figure.Pose.Set(Joint.ArmR, new(-90, 0, 0));
        var after = figure.Place(Joint.HandR);
        Assert.True(after.Translation.Z > before.Translation.Z + 0.2f);
        Assert.True(Vector3.TransformNormal(Vector3.UnitY, after).Y > 1);
    }

    [Fact]
    public void MovesAreShownAtATimeAndFadeIntoEachOther()
    {
        var figure = new SceneObject("Anvil").Add<Figure>(f => f.Model = Content.Load<FigureModel>("figures/anvil"));
        var animator = figure.Get<Animator>()!;
        animator.Speed = 0;
        animator.Play("idle", 0, 0);
        animator.Evaluate(0);
        float standing = figure.Pose.Turn(Joint.Root).X;
        animator.CrossFade("death", 0.5f, 0, 1, faded: 0.5f);
        animator.Evaluate(0);
        float halfway = figure.Pose.Turn(Joint.Root).X;
        animator.Play("death", 0, 1);
        animator.Evaluate(0);
        Assert.Equal(0, standing);
        Assert.Equal(-43, halfway, 1f);
        Assert.Equal(-86, figure.Pose.Turn(Joint.Root).X, 1f);
        scene.Dispose();
    }

    [Theory]
    [InlineData("0 rest; 1 to -90 0 10; 2 by 0 0 0")]
    [InlineData("1 0 0 0; 0.5 rest")]
    [InlineData("0 1 2")]
    public void FaultyKeysAreRefused(string keys) => Assert.Throws<FormatException>(() => JointKeys.Parse(keys));
}
