namespace Vorsk.Engine.Tests;

public class TextMapTests
{
    [Theory]
    [InlineData]
    [InlineData("b")]
    [InlineData("#A", "#A_LONGER", "#a", "#ด", "$most", "ui/Star")]
    public void FindsEachKeyAndNoOther(params string[] keys)
    {
        var map = new TextMap(TextMap.Write(keys.Reverse().Select(static key => KeyValuePair.Create(key, $"{key}\n\tof {key}"))));
        Assert.Equal(keys, map.Keys);
        Assert.Equal(keys.Length, map.Count);
        Assert.All(keys, key => Assert.Equal($"{key}\n\tof {key}", map[key]));
        string[] others = ["", "#", "#A_", "#AA", "a", "ui/Star2", "\uffff"];
        Assert.All(others, other => Assert.False(map.ContainsKey(other)));
    }
}
