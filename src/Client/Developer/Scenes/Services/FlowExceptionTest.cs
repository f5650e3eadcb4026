using System.Collections;

namespace Vorsk.Client;

/// <summary>The two moments at which a routine can fail: before there is one, and while it runs.</summary>
public sealed class FlowExceptionTest : Diagnostic
{
    /// <summary>There is no flow yet that could handle it.</summary>
    public void FailBeforeFirstYield() => new Flow(RunThrowExceptionBeforeFirstYield()).Start(this);

    /// <summary>The flow handles a failure of its routine and goes on to its end.</summary>
    public void FailAfterFirstYield()
    {
        var flow = new Flow(RunThrowExceptionAfterFirstYield());
        flow.OnException += OnException;
        flow.Start(this);
    }

    static IEnumerator RunThrowExceptionBeforeFirstYield() => throw new InvalidOperationException("Error before first yield!");

    static IEnumerator RunThrowExceptionAfterFirstYield()
    {
        yield return null;
        throw new InvalidOperationException("Error after first yield!");
    }

    static void OnException(Exception error) => Log.Info(error.Message);
}
