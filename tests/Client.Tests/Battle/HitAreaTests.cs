using System.Globalization;
using System.Numerics;

namespace Vorsk.Client.Tests;

public sealed class HitAreaTests
{
    static readonly Vector3 ahead = Vector3.UnitZ;

    [Theory]
    [InlineData(GroundForm.Circle, 360, 0, "2.4,0 0,-2.4", "2.6,0")]
    [InlineData(GroundForm.Circle, 360, 1.5f, "1.2,0", "0.9,0")]
    [InlineData(GroundForm.Fan, 90, 0, "0,2.4 1,1 1.5,0.9 0,-0.3", "1.5,0.7 0,-0.6 0,2.6 -1,-1")]
    [InlineData(GroundForm.Fan, 200, 0, "2,0 -2,-0.7", "0,-2")]
    [InlineData(GroundForm.Rectangle, 1, 0, "0.9,1 0,2.4 0,-0.4", "1.1,1 0,2.6 0,-0.6")]
    public void ABlowHitsWhoeverTouchesItsGround(GroundForm form, float breadth, float inner, string hit, string spared)
    {
        var area = new HitArea(form, default, ahead, 2, breadth, inner);
        Assert.All(Places(hit), place => Assert.True(area.Covers(place, 0.5f), $"{place}"));
        Assert.All(Places(spared), place => Assert.False(area.Covers(place, 0.5f), $"{place}"));
    }

    static IEnumerable<Vector3> Places(string text) => text.Split(' ')
        .Select(static place => Array.ConvertAll(place.Split(','),
            static number => float.Parse(number, CultureInfo.InvariantCulture)))
        .Select(static place => new Vector3(place[0], 0, place[1]));
}
