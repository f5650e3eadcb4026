namespace KelGameLogic.Tests;

/// <summary>Searches among creeps of radius 0.5 at the points (x, y) of a row of numbers; they are numbered from 0.</summary>
public sealed class TargetQueriesTests
{
    static readonly RelationFilter Anybody = new(null, TargetKind.Anywhere, null);

    [Theory]
    [InlineData(2, "0,0 2,0 -1,0 0,3", "0 2 1")]
    [InlineData(2, "0,-1 1,0 0,1 -1,0", "0 3 1 2")]
    [InlineData(2, "2.499,0 2.501,0", "0")]
    [InlineData(0, "0.49,0 0,0.25", "1 0")]
    public void ACircleHoldsWhomeverItTouchesNearestFirst(int radius, string places, string found)
    {
        GameState state = Place(places);
        Assert.Equal(found, Names(TargetQueries.UnitsInCircle(state, Anybody, FVector.Zero, radius)));
    }

    [Theory]
    [InlineData(0, 1, "0,5 1.5,1 1.6,1 0,-0.5 0,-0.6 0,5.6", "1 0 3")]
    [InlineData(1, 0, "5,0 1,1.5 1,1.6 -0.5,0 -0.6,0 5.6,0", "1 0 3")]
    public void ARectangleRunsFromTheMiddleOfItsNearSide(int x, int y, string places, string found)
    {
        GameState state = Place(places);
        Assert.Equal(found, Names(TargetQueries.UnitsInRectangle(state, Anybody, FVector.Zero, new(x, y), 2, 5)));
    }

    /// <summary>A short way has a length that is rounded down, so that its direction is longer than 1.</summary>
    [Fact]
    public void ARectangleToTheLeftLiesThere()
    {
        GameState state = Place("-3,0 3,0");
        FVector direction = new FVector(FInt.FromRaw(-2000), 0).Normalized;
        Assert.Equal("0", Names(TargetQueries.UnitsInRectangle(state, Anybody, FVector.Zero, direction, 2, 5)));
    }

    [Theory]
    [InlineData(90, "0,3 2,2 2.6,2 3,2 0,-0.4 0,-1 0,4.6", "4 1 0 2")]
    [InlineData(360, "0,3 2,-2", "0")]
    public void AFanOpensToBothSidesOfItsAim(int angle, string places, string found)
    {
        GameState state = Place(places);
        Assert.Equal(found, Names(TargetQueries.UnitsInFan(state, Anybody, FVector.Zero, new(0, 1), 4, angle)));
    }

    [Fact]
    public void NestedSearchesLeaveEachOtherAlone()
    {
        GameState state = Place("0,0 1,0 2,0 3,0");
        ReadOnlySpan<UnitEntity> outer = TargetQueries.UnitsInCircle(state, Anybody, FVector.Zero, 5);
        foreach (UnitEntity unit in outer)
            Assert.DoesNotContain(unit, TargetQueries.UnitsInCircle(state, Anybody, new(1, 0), 5, exclude: [unit]).ToArray());
        Assert.Equal("0 1 2 3", Names(outer));
    }

    [Theory]
    [InlineData(3, 5, 3, true, false)]
    [InlineData(3, 5, 4, false, false)]
    [InlineData(3, 5, 36, false, true)]
    [InlineData(1, 5, 0, false, false)]
    [InlineData(0, 5, 0, false, false)]
    [InlineData(3, 0, 10000, false, false)]
    public void ABandOfDistancesIsWidenedByTheTarget(int min, int max, int sqrDistance, bool tooClose, bool tooFar) =>
        Assert.Equal(new(tooClose, tooFar), TargetQueries.CheckRange(min, max, sqrDistance, targetRadius: 1));

    [Fact]
    public void AreasMoveAndTurnWithTheirPlacement()
    {
        FanArea fan = new(new(1, 1), new(4, 1), FVector.Right);
        Assert.Equal(fan, TargetQueries.PlaceFan(fan, default, false, false));
        AreaPlacement ahead = new(0, new(0, 1), FVector.Zero, false);
        Assert.Equal(fan with { Apex = new(2, 1), AimPoint = new(5, 1) }, TargetQueries.PlaceFan(fan, ahead, false, false));
        Assert.Equal(new(1, 2), TargetQueries.PlaceFan(fan, ahead, true, false).Apex);

        RectangleArea rectangle = new(FVector.Zero, FVector.Right, 3);
        Assert.Equal(rectangle with { Start = new(1, 0) }, TargetQueries.PlaceRectangle(rectangle, ahead, false, false));
        AreaPlacement quarterTurn = new(90, FVector.Zero, FVector.Zero, false);
        FVector turned = TargetQueries.PlaceRectangle(rectangle, quarterTurn, false, false).Direction;
        Assert.True((turned - FVector.Up).Length < FInt.FromDouble(0.02));
    }

    [Fact]
    public void OffsetsRunAlongTheFacing()
    {
        Assert.Equal(new(3, 0), TargetQueries.LocalToWorld(FVector.Right, new(5, 0), new(0, 2), false));
        Assert.Equal(new(1, 2), TargetQueries.LocalToWorld(FVector.Right, new(5, 0), new(0, 2), true));
        Assert.Equal(new(1, 2), TargetQueries.LocalToWorld(FVector.Right, FVector.Zero, new(0, 2), false));
    }

    static GameState Place(string places)
    {
        TestBattle battle = new();
        battle.Put(new CreepMstData { Id = 502, HitRadius = FInt.Half, Hp = 300 });
        foreach (string place in places.Split(' '))
        {
            string[] parts = place.Split(',');
            battle.AddCreep(new(FInt.Parse(parts[0]), FInt.Parse(parts[1])), creepId: 502);
        }
        return battle.Start().State;
    }

    static string Names(ReadOnlySpan<UnitEntity> units) => string.Join(' ', units.ToArray().Select(unit => unit.Id - 101));
}
