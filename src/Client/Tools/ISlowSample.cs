namespace Vorsk.Client;

/// <summary>A sample of the gallery that has something to do before it can be looked at.</summary>
public interface ISlowSample
{
    bool IsReady { get; }
}
