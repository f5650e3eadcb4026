using System.Reflection;

namespace Tamrel.Network;

/// <summary>Which build of the game this is, as the compiler wrote it into the program.</summary>
/// <param name="Version">As players read it, such as 1.0.0+c87faec0.</param>
/// <param name="BuildNumber">The source revision, by which servers know the build.</param>
public sealed record BuildInfo(string Version, string BuildNumber)
{
    const int ShortNumber = 8;

    public static BuildInfo Current { get; } = Read(
        typeof(BuildInfo).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? "");

    /// <param name="written">The version, then a plus and the revision, if the build knew one.</param>
    internal static BuildInfo Read(string written)
    {
        string[] parts = written.Split('+', 2);
        if (parts.Length < 2) return new(written, "(unknown)");
        string revision = parts[1][..Math.Min(parts[1].Length, ShortNumber)];
        return new($"{parts[0]}+{revision}", revision);
    }
}
