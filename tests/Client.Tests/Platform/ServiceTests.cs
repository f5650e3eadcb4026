using tamrel;

namespace Vorsk.Client.Tests;

public sealed class ServiceTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly SampleSupportChat support = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, "install, delegates, token secret")]
    [InlineData(2, "install, delegates")]
    public void AnswersOfTheSupportComeAsPushMessagesIfThoseWork(int status, string heard)
    {
        var push = new PushMessages(status);
        SingleInstances.Set<IPushMessages>(push);
        SingleInstances.Set<ISupportChat>(support);
        var services = new SceneObject("Services");
        var started = services.Add<PushMessagingInit>();
        services.Add<SupportChatInit>();
        game.Frames(3);
        push.Send("secret");
        Assert.Equal(heard, string.Join(", ", support.Heard));
        Assert.Equal(status == 0 ? (push.DefaultInstance, "secret", 0) : (null, null, 1),
            (started.PushApp, started.Token, game.Errors.Count));
    }

    /// <summary>Plays a push service.</summary>
    /// <param name="status">0 for one that works.</param>
    sealed class PushMessages(int status) : IPushMessages
    {
        public event Action<string>? TokenReceived;

        public bool IsThere => true;
        public string DefaultInstance => "sample";
        public Task<int> CheckAndFixDependencies() => Task.FromResult(status);
        public void Send(string token) => TokenReceived?.Invoke(token);
    }
}
