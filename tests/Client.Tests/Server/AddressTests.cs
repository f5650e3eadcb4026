namespace Vorsk.Client.Tests;

public sealed class AddressTests : IDisposable
{
    readonly ClientFixture game = new();

    public AddressTests() =>
        Network.Connect(new(new("http://server/"), Tamrel.Network.EnvelopeKeys.Generate(), new SocketsHttpHandler()));

    static NetworkManager Network => NetworkManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void AllAddressesFollowFromTheServersAndTheVersions()
    {
        Assert.Equal("http://server/content//Android/", Network.DLCURL);
        Assert.Contains("bundle version is not inited", Assert.Single(game.Errors));
        Network.InitBundleVersion("b7");
        Network.AssetVersion = "m3";
        Assert.Equal(["http://server/content/b7/Android/", "http://server/content/assetBundles/b7/Android/bundles/",
            "http://server/content/gamedata/m3/data/", "http://server/content/gamedata/m3/META-INF/",
            "http://server/content/gamedata/m3/localization/"],
            [Network.DLCURL, Network.BUNDLEDLCURL, Network.MetaDataBaseURL,
                Network.MetaManifestBaseURL, Network.LocalizationBaseURL]);
    }

    [Theory]
    [InlineData(null, "http://server/")]
    [InlineData("", "http://server/")]
    [InlineData("http://meta/", "http://meta/")]
    public void AnEnvironmentMayNameAnotherServerForRequests(string? named, string address)
    {
        Network.VortlEnvironment = new() { MetaServerUrl = named };
        Assert.Equal(address, Network.GetBaseUrl());
    }
}
