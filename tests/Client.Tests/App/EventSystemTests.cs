namespace Vorsk.Client.Tests;

public sealed class EventSystemTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly EventSystem events = new SceneObject("Events").Add<EventSystem>();
    readonly List<string> calls = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void SubscribersHearInOrderAndOnlyOnce()
    {
        Listener a = new("a", calls), b = new("b", calls);
        events.Subscribe(ConstEvents.Battle_Start, a.Hear);
        events.Subscribe("Battle_Start", b.Hear);
        events.Subscribe("Battle_Start", a.Hear);
        events.Broadcast(ConstEvents.Battle_Start, this, 7u, "x");
        events.Broadcast("battle_start", this);
        Assert.Equal("a:7,x b:7,x", Calls());
    }

    [Fact]
    public void WhoUnsubscribesIsSilentAtOnceAndKeepsItsPlaceForThisFrame()
    {
        Listener a = new("a", calls), b = new("b", calls);
        events.Subscribe("Event", a.Hear);
        events.Subscribe("Event", b.Hear);
        events.Unsubscribe("Event", a.Hear);
        events.Broadcast("Event", null);
        events.Subscribe("Event", a.Hear);
        events.Broadcast("Event", null);
        Assert.Equal("b: a: b:", Calls());

        events.Unsubscribe("Event", a.Hear);
        game.Frame();
        events.Subscribe("Event", a.Hear);
        events.Broadcast("Event", null);
        Assert.Equal("b: a: b: b: a:", Calls());
    }

    [Fact]
    public void ABroadcastFollowsWhatItsSubscribersDo()
    {
        Listener gone = new("gone", calls), late = new("late", calls), inner = new("inner", calls);
        events.Subscribe("Inner", inner.Hear);
        events.Subscribe("Event", Change);
        events.Subscribe("Event", gone.Hear);
        events.Broadcast("Event", null);
        Assert.Equal("inner: late:", Calls());

        void Change(string eventName, object? caller, IReadOnlyList<object?> param)
        {
            events.Unsubscribe("Event", gone.Hear);
            events.Subscribe("Event", late.Hear);
            events.Broadcast("Inner", null);
        }
    }

    string Calls() => string.Join(' ', calls);

    sealed class Listener(string name, List<string> calls)
    {
        public void Hear(string eventName, object? caller, IReadOnlyList<object?> param) =>
            calls.Add($"{name}:{string.Join(',', param)}");
    }
}
