using System.Text.Json.Serialization;

namespace Tamrel.VORTL.Plugins;

/// <summary>The servers that a build of the game belongs to.</summary>
public sealed record VORTLEnvironment
{
    [JsonPropertyName("id")] public string? Id { get; init; }
    [JsonPropertyName("environmentId")] public string? EnvironmentId { get; init; }
    [JsonPropertyName("metaServerUrl")] public string? MetaServerUrl { get; init; }
    [JsonPropertyName("createdAt")] public long CreatedAt { get; init; }
    [JsonPropertyName("updatedAt")] public long UpdatedAt { get; init; }
    [JsonPropertyName("publishedAt")] public long PublishedAt { get; init; }
}
