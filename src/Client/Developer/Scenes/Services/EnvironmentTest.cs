using System.Collections;
using System.Text.Json;
using Tamrel.VORTL.Plugins;

namespace Vorsk.Client;

/// <summary>Asks which servers a build of the game belongs to.</summary>
public sealed class EnvironmentTest : Diagnostic
{
    /// <summary>Below it lie the environments; the game's own server, if there is one.</summary>
    public string BaseUrl { get; set; } = "http://127.0.0.1:5055/env/";
    public string Build { get; set; } = "2018111001";

    public void Ask() => Run(Fetch());

    /// <summary>Before the frame of the scene shows the address.</summary>
    protected override void Created()
    {
        if (NetworkManager.Instance.Link is { } link) BaseUrl = link.Address + "env/";
    }

    protected override void Started() => Ask();

    IEnumerator Fetch()
    {
        using var handler = new HttpClientHandler();
        var configuration = new VORTLConfiguration { BaseUrl = BaseUrl, DefaultEnvironmentId = "default" };
        var manager = new VORTLManager(configuration, NetworkManager.Instance.Link?.Handler ?? handler);
        var asking = manager.GetEnvironment(Build);
        while (!asking.IsCompleted) yield return null;
        if (asking.Exception?.GetBaseException() is { } failure) Log.Warning(failure.Message);
        else Log.Info($"{asking.Result.Source} / {JsonSerializer.Serialize(asking.Result.Environment)}");
    }
}
