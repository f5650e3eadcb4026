namespace Vorsk.Client.Tests;

public sealed class RelaySettingTests
{
    readonly KelRelaySetting setting = new();

    [Fact]
    public void WhatLeavesInAnyCaseNeverLeavesMoreOften()
    {
        Assert.Equal((20, 10), (setting.SendRate, setting.SendRateOnSerialize));
        setting.SendRateOnSerialize = 40;
        Assert.Equal(20, setting.SendRateOnSerialize);
        setting.SendRate = 5;
        Assert.Equal((200, 200), (setting.SendInterval, setting.SendIntervalOnSerialize));
    }

    [Theory]
    [InlineData("127.0.0.1:5055", "ws://127.0.0.1:5055/relay")]
    [InlineData("friend.example", "ws://friend.example:5055/relay")]
    [InlineData("[::1]:6000", "ws://[::1]:6000/relay")]
    [InlineData("", null)]
    [InlineData("no address", null)]
    public void TheServerSaysWhereTheRoomsAre(string told, string? address)
    {
        SingleInstances.Isolate();
        NetworkManager.Instance.RelayServerURL = told;
        Assert.Equal(address, KelRelaySetting.ServerAddress?.ToString());
    }
}
