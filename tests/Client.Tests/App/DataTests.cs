namespace Vorsk.Client.Tests;

public sealed class DataTests
{
    [Fact]
    public void OnlyNewsReplacesWhatIsThere()
    {
        var data = new PlayerData();
        bool[] taken = [Send(5), Send(4), Send("5"), Send(6), data.Deserialize(new Dictionary<string, object?>())];
        Assert.Equal([true, false, true, true, true], taken);
        Assert.Equal(6, data.TimeStamp);

        int heard = 0;
        data.CallUpdateEvents();
        data.OnDataUpdateEvent += () => heard++;
        data.CallUpdateEvents();
        Assert.Equal(1, heard);

        bool Send(object time) => data.Deserialize(new Dictionary<string, object?> { ["time_stamp"] = time });
    }
}
