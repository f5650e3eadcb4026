namespace Vorsk.Engine.Tests;

public class KeptShapesTests
{
    [Fact]
    public void OnlyWhatNobodyHasSeenForLongGoesWhenThereAreMany()
    {
        var kept = new KeptShapes(null!);
        FigureModel former = new(), present = new();
        var (formerShape, presentShape) = (former.Battle, present.Battle);
        kept.Use(former);
        for (int i = 0; i <= KeptShapes.Recent; i++)
        {
            kept.BeginPicture();
            kept.Use(present);
        }
        for (int i = 2; i < KeptShapes.Most; i++) kept.Use(new());
        Assert.Same(formerShape, former.Battle);

        kept.Use(new());
        Assert.NotSame(formerShape, former.Battle);
        for (int i = 0; i < KeptShapes.Most; i++) kept.Use(new());
        Assert.Same(presentShape, present.Battle);
    }
}
