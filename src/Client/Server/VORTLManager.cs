using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tamrel.VORTL.Plugins;

/// <summary>
/// Learns which servers this build of the game belongs to, and remembers the first ones it heard of: a later answer that names
/// others is refused.
/// </summary>
public sealed partial class VORTLManager(VORTLConfiguration configuration, HttpMessageHandler handler)
{
    const string CacheFile = "vortl-cached-environment.bin";

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    /// <summary>Where an environment was learned from.</summary>
    public enum Source { Remote, Cached, Default }

    static string CachePath => DataFolder.Get(CacheFile);

    /// <exception cref="EnvironmentMismatchException">The build belongs to other servers now.</exception>
    public async Task<(Source Source, VORTLEnvironment Environment)> GetEnvironment(string buildNumber)
    {
        var cached = GetCachedEnvironment();
        if (await Fetch(buildNumber) is { } fetched)
        {
            if (cached is { Id.Length: > 0 } && cached.EnvironmentId != fetched.EnvironmentId)
                throw new EnvironmentMismatchException(fetched, cached);
            CacheEnvironment(fetched);
            return (Source.Remote, fetched);
        }
        return cached is null ? (Source.Default, GetDefaultEnvironment()) : (Source.Cached, cached);
    }

    /// <summary>Null if there is none, or a damaged one, which is set aside.</summary>
    public static VORTLEnvironment? GetCachedEnvironment() =>
        SafeFile.TryRead(CachePath, static bytes => JsonSerializer.Deserialize(bytes, Json.Default.VORTLEnvironment),
            out var cached) ? cached : null;

    /// <summary>One that can't be kept is asked for again at the next start.</summary>
    public static void CacheEnvironment(VORTLEnvironment environment)
    {
        try { SafeFile.Write(CachePath, JsonSerializer.SerializeToUtf8Bytes(environment, Json.Default.VORTLEnvironment)); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"[VORTL] {e.Message}"); }
    }

    public VORTLEnvironment GetDefaultEnvironment() =>
        new() { EnvironmentId = configuration.DefaultEnvironmentId, MetaServerUrl = configuration.DefaultMetaServerUrl };

    /// <summary>Null if the service can't be asked.</summary>
    async Task<VORTLEnvironment?> Fetch(string buildNumber)
    {
        try
        {
            using var client = new HttpClient(handler, disposeHandler: false) { Timeout = Patience };
            // The time makes each address a new one, so that nobody on the way answers from memory.
            string address = $"{configuration.BaseUrl}{buildNumber}/buildConfig.json?t={DateTime.UtcNow.Ticks}";
            byte[] answer = await client.GetByteArrayAsync(address);
            return JsonSerializer.Deserialize(answer, Json.Default.VORTLEnvironment);
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or JsonException)
        {
            Log.Warning($"[VORTL] Could not retrieve build config for {buildNumber}: {e.Message}");
            return null;
        }
    }

    [JsonSerializable(typeof(VORTLEnvironment))]
    sealed partial class Json : JsonSerializerContext;
}

/// <summary>The servers that this build belongs to are not those that the game knows.</summary>
public sealed class EnvironmentMismatchException(VORTLEnvironment fetched, VORTLEnvironment cached)
    : Exception($"[VORTL] Environment ID mismatch: (retrieved) {fetched.EnvironmentId} != (cached) {cached.EnvironmentId}")
{
    public VORTLEnvironment Fetched => fetched;
}
