using System.Text.Json.Nodes;
using KelGameLogic;
using Microsoft.AspNetCore.Http;
using Tamrel.Network;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server.Tests;

public sealed class ContentTests
{
    [Fact]
    public async Task ClientsFindTheirWayFromTheBuildToEveryFile()
    {
        var cancel = TestContext.Current.CancellationToken;
        await using var world = new TestServer();
        var server = await world.Start();
        using var http = new HttpClient { BaseAddress = server.Address };
        var config = await Json("env/42/buildConfig.json?t=1");
        Assert.Equal(server.Address.ToString(), (string?)config["metaServerUrl"]);
        Assert.Equal(8, ((string)config["environmentId"]!).Length);

        var version = (await Json("content/assetBundles/versions/Android/42.json"))["latestAssetBundleBuildNumber"];
        string bundles = $"content/assetBundles/{version}/Android/bundles/";
        var summary = new AssetBundleSummary();
        byte[] manifest = await http.GetByteArrayAsync(bundles + "manifest.json", cancel);
        LocalFileManager.SaveToDirectory(Path.Combine(world.Folder, "manifest.json"), manifest);
        Assert.True(summary.Read(LocalFileManager.LoadFromDirectory(world.Folder, "manifest.json"), withDataPool: true));
        var (name, archive) = Assert.Single(summary.HashTables);
        Assert.Equal(archive.Size, (await http.GetByteArrayAsync($"{bundles}{name}.zip", cancel)).Length);

        using var player = new Player(world, server);
        await player.Ask(new GetServerTime());
        string data = $"content/gamedata/{player.AssetVersion}/";
        var files = (await Json(data + "META-INF/manifest.json"))["entries"]!.AsArray();
        Assert.Equal(56 + 5, files.Count);
        var keys = DataFileKeys.Read(ContentFolder.Get(DataFileKeys.FileName));
        byte[] heroes = await http.GetByteArrayAsync(data + "data/HeroMaster.json", cancel);
        Assert.Equal(12, MasterJson.Read<HeroMaster>(keys.Unpack(heroes)).Count);

        async Task<JsonNode> Json(string path) => JsonNode.Parse(await http.GetStringAsync(path, cancel))!;
    }

    /// <summary>Whoever comes after that needs what the others have.</summary>
    [Fact]
    public async Task ABuildChangesNothingForAServerThatRuns()
    {
        string folder = Directory.CreateTempSubdirectory("vorsk-").FullName;
        Copy("gdmstdata");
        Copy("download");
        var records = new BattleRecords(Path.Combine(folder, "gdmstdata"));
        var files = new ContentFiles(Path.Combine(folder, "download"));
        Directory.Delete(folder, recursive: true);

        Assert.NotNull(records.GetData<MissionData>(8501));
        var context = new DefaultHttpContext { Response = { Body = new MemoryStream() } };
        context.Request.Path = $"/content/gamedata/{files.AssetVersion}/META-INF/manifest.json";
        await files.Answer(context);
        Assert.Equal(context.Response.ContentLength, context.Response.Body.Length);

        void Copy(string part)
        {
            string source = ContentFolder.Get(part);
            foreach (string file in Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories))
            {
                string target = Path.Combine(folder, part, Path.GetRelativePath(source, file));
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.Copy(file, target);
            }
        }
    }
}
