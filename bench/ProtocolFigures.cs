using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography;
using Tamrel.Network;

/// <summary>What the envelope of one request or response costs.</summary>
static class ProtocolFigures
{
    public static IEnumerable<string> Run()
    {
        var keys = EnvelopeKeys.Generate();
        foreach (var kilobytes in (int[])[1, 64])
        {
            var body = RandomNumberGenerator.GetBytes(kilobytes * 1024);
            var envelope = keys.PackResponse(body);
            yield return Line($"pack-us-{kilobytes}k", () => keys.PackResponse(body));
            yield return Line($"unpack-us-{kilobytes}k", () => keys.UnpackResponse(envelope));
        }
    }

    /// <summary>The median of many calls, timed after enough of them to have the code compiled at its best.</summary>
    static string Line(string name, Action call)
    {
        var times = new double[2000];
        for (var round = 0; round < 2; round++)
            for (var i = 0; i < times.Length; i++)
            {
                var start = Stopwatch.GetTimestamp();
                call();
                times[i] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
            }
        Array.Sort(times);
        return string.Create(CultureInfo.InvariantCulture, $"{name}: {times[times.Length / 2]:0.0} us");
    }
}
