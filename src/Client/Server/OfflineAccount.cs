using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.info;
using net.tamrel.vorsk.schema.inventory;
using net.tamrel.vorsk.schema.user;

namespace endpoint;

/// <summary>
/// The player of a game without a server: his log-in and his place in the lessons lie in files on this machine.
/// </summary>
static class OfflineAccount
{
    const string Name = "Player", Token = "offline";

    public static void Answer(OfflineServer server)
    {
        server.On<GetServerTime>(_ => new ResponseTimeT { Server = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() });
        server.On<Register>(_ => new ResponseRegisterT { UserId = 1, Token = Token });
        server.On<HomeInfoMessage>(_ => new HomeInfoResponseT());
        server.On<MyInfo>(_ => Read());
        server.On<ChangeName>(message => new ResponseChangeNameT { Name = message.Request.NewName });
        server.On<UpdateTutorial>(message => Keep(message.Request));
        server.On<GetInventory>(_ => new ResponseGetInventoryT { Items = [] });
    }

    static ResponseMyInfoT Read()
    {
        var user = App.UserData;
        user.LoadOfflineDebug();
        return new()
        {
            Name = user.AccountLogin.DisplayName is { Length: > 0 } name ? name : Name,
            Level = 1,
            Energy = 60,
            EnergyCap = 60,
            Checkpoint = user.Tutorial.CurrentCheckpoint,
            FlowVersion = (int)user.Tutorial.FlowVersion,
            IsFinished = user.Tutorial.IsFinished,
        };
    }

    static ResponseUpdateTutorialT Keep(RequestUpdateTutorialT progress)
    {
        App.UserData.Tutorial.Update(progress.Checkpoint, progress.FlowVersion, progress.IsFinished);
        App.UserData.SaveOfflineDebug();
        return new();
    }
}
