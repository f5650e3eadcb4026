using System.Collections;
using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client.Tests;

public sealed class StateManagerTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly AnsweringServer server = new();

    public StateManagerTests()
    {
        game.AddRoot();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void AStateIsLeftAndTheNextOneEnteredWithinTheCall()
    {
        App.StateManager.GoToState<First>("one");
        App.StateManager.GoToState<Second>(2);
        App.StateManager.GoToState<First>("three");
        Assert.Equal(["in  one", "out Second", "in Second three"], App.StateManager.GetState<First>().Course);
        Assert.True(App.StateManager.IsInState<First>());
    }

    [Theory]
    [InlineData("", null, 0)]
    [InlineData("AppStates.DebugAppState", "HomeAppState", 0)]
    [InlineData("DebugAppState", null, 1)]
    [InlineData("Core.State", null, 1)]
    public void TheGameBeginsWithTheStateOfItsSettingsOrSaysWhyNotAndEnds(string name, string? begun, int faults)
    {
        int closed = 0;
        SingleInstances.Set(new WindowControl(() => closed++, static () => { }));
        App.Config.StateManagerConfig.StartingState = name;
        var manager = new SceneObject("Another").Add<StateManager>();
        game.Frame();
        Assert.Equal((begun, faults, faults), (manager.CurrentState?.GetType().Name, closed, game.Errors.Count));
        Assert.All(game.Errors, error => Assert.Contains($"\"{name}\"", error));
    }

    [Fact]
    public void WhatAStateHasBegunEndsWithIt()
    {
        server.On<ChangeName>(message => new ResponseChangeNameT { Name = message.Request.NewName });
        server.Holds = true;
        App.StateManager.GoToState<First>();
        var first = App.StateManager.GetState<First>();
        first.Begin();
        game.Frame();
        int steps = first.Steps;
        App.StateManager.GoToState<Second>();
        App.EventSystem.Broadcast(ConstEvents.Logo_OnSplashFinish, this);
        server.LetGo();
        game.Frames(3);
        Assert.Equal((steps, 0, 0), (first.Steps, first.Answers, first.Events));
        Assert.True(game.Stage.Interface.Pointers.Enabled);
    }

    [Fact]
    public void ARestartLeavesNothingThatBlocksTouches()
    {
        App.EnableUIEventSystem(App.DISABLE_FACTOR.LOADING, disable: true);
        App.EnableUIEventSystem(App.DISABLE_FACTOR.DEBUG, disable: true);
        var (before, calls) = (App.UserData, Invitations.Instance);
        App.Instance!.Reset();
        Assert.True(game.Stage.Interface.Pointers.Enabled);
        Assert.NotSame(before, App.UserData);
        // Another player may log in.
        Assert.NotSame(calls, Invitations.Instance);
    }

    sealed class First : State
    {
        public List<string> Course { get; } = [];
        public int Steps { get; private set; }
        public int Answers { get; private set; }
        public int Events { get; private set; }

        public override void OnEnter(Type? previous, object? entry) => Course.Add($"in {previous?.Name} {entry}");
        public override void OnExit(Type next) => Course.Add($"out {next.Name}");

        public void Begin()
        {
            Ask(new ChangeName("Kim"), _ => Answers++);
            Listen(ConstEvents.Logo_OnSplashFinish, () => Events++);
            Run(Walk());
        }

        IEnumerator Walk()
        {
            for (; ; Steps++) yield return null;
        }
    }

    sealed class Second : State;
}
