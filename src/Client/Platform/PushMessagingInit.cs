using System.Collections;

namespace tamrel;

/// <summary>Starts the push messages with the game, and lets those who help players answer by them.</summary>
public sealed class PushMessagingInit : Component
{
    /// <summary>Null until the service works.</summary>
    public string? PushApp { get; private set; }

    /// <summary>The address of this machine, as it came last.</summary>
    public string? Token { get; private set; }

    protected override void Created()
    {
        if (App.PushMessages is { IsThere: true } service) Run(Connect(service));
    }

    IEnumerator Connect(IPushMessages service)
    {
        var checking = service.CheckAndFixDependencies();
        yield return checking;
        if (checking.Result == 0)
        {
            PushApp = service.DefaultInstance;
            service.TokenReceived += Keep;
        }
        else Log.Error($"Push messages don't work: {checking.Result}");
    }

    /// <summary>Whoever has the token can write to this machine, so it stays out of the log.</summary>
    void Keep(string token)
    {
        Token = token;
        try { App.SupportChat.RegisterDeviceToken(token); }
        catch (Exception e) { Log.Error(e); }
        Log.Info("Received Registration Token");
    }
}

/// <summary>Starts the support chat with the game.</summary>
public sealed class SupportChatInit : Component
{
    protected override void Started()
    {
        App.SupportChat.Install();
        App.SupportChat.RegisterDelegates();
    }
}
