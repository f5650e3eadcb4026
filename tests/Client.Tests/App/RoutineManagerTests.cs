using System.Collections;

namespace Vorsk.Client.Tests;

public sealed class RoutineManagerTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly RoutineManager routines = new SceneObject("Routines").Add<RoutineManager>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AnOwnerStopsItsOwnRoutinesOnly()
    {
        object owner = new(), other = new();
        var first = routines.StartRoutine(owner, Endless())!;
        var second = routines.StartRoutine(owner, Endless())!;
        var kept = routines.StartRoutine(other, Endless())!;
        var task = routines.StartRoutineAsync(owner, Endless(), out var work);
        Assert.Null(routines.StartRoutine(null, Endless()));

        routines.StopRoutine(owner, first);
        Assert.Equal((false, true), (first.Running, second.Running));
        routines.StopAllRoutines(owner);
        routines.StopAllRoutines(owner);
        Assert.Equal((false, false, true), (second.Running, task!.Running, kept.Running));
        Assert.Equal(WorkerState.Cancelled, work!.State);
        routines.Reset();
        Assert.False(kept.Running);
    }

    [Fact]
    public void WhatBelongsToNobodyEndsByItselfOrWithAll()
    {
        var (first, second) = (routines.StartRoutine(Endless()), routines.StartRoutine(Endless()));
        var third = routines.StartRoutineAsync(Endless(), out var work);
        routines.StopRoutine(first);
        Assert.Equal((false, true, true), (first.Running, second.Running, third.Running));
        routines.StopAllRoutines();
        Assert.Equal((false, false, WorkerState.Cancelled), (second.Running, third.Running, work.State));
    }

    static IEnumerator Endless()
    {
        while (true) yield return null;
    }
}
