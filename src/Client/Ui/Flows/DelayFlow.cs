/*
 * Adds up the frame times until the delay is reached; a delay of 0 or less costs no frame.
 */
using System.Collections;

namespace Vorsk.Client;

/// <summary>Waits in scaled time.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class DelayFlow(float delayInSecond) : Flow
{
    protected override IEnumerator Main()
    {
        float elapsed = 0;
        while (elapsed < delayInSecond)
        {
            elapsed += Time.Delta;
            yield return null;
        }
    }
}
