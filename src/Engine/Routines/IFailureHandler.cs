namespace Vorsk.Engine;

/// <summary>A routine that can go on after one that it waited for has failed.</summary>
public interface IFailureHandler
{
    /// <returns>False to leave the failure to the routine that waits for this one; this one ends then.</returns>
    bool Handle(Exception failure);
}
