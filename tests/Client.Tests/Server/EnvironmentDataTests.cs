using KelGameLogic;
using Tamrel.VORTL.Plugins;

namespace Vorsk.Client.Tests;

public sealed class EnvironmentDataTests : IDisposable
{
    readonly ClientFixture game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ADocumentTellsAddressesAndVersions()
    {
        var data = new EnvironmentData(JsonText.FromJson("""
            {"id":"live","meta":{"url":"m"},"cdn":{"url":"c"},"relay":{"serverAddress":"r"},
            "versions":{"minClientVersion":"1","assetBundleVersion":"b","gameDataVersion":7}}
            """)!);
        Assert.Equal(("live", "m", "c", "r"), (data.EnvironmentType, data.MetaURL, data.CdnURL, data.RelayServerURL));
        Assert.Equal(("1", "b", "7", ""), (data.Version.MinClientVersion, data.Version.AssetBundleVersion,
            data.Version.GameDataVersion, data.Version.ClientDataVersion));
        Assert.Equal("7", NetworkManager.Instance.AssetVersion);
    }
}
