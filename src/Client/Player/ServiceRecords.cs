using System.Text.Json.Serialization;

namespace Tamrel.Vorsk.Client.Model;

// Spare: a player's state as a service tells it in JSON. The game's own server speaks in message tables instead.

public record BaseRequest;

public record BaseResponse;

public sealed record LoadGameResponse : BaseResponse
{
    public long CODE { get; set; }
    public Data? DATA { get; set; }

    public sealed record Data
    {
        public PlayerData? PlayerData { get; set; }
        public HeroInventory? HeroInventory { get; set; }
        public Dictionary<long, int>? ItemInventory { get; set; }
        public ClientConfigs? ClientConfigs { get; set; }
    }
}

public sealed record ClientConfigs
{
    public string? LatestGameVersion { get; set; }
    public string? MinimumRequiredGameVersion { get; set; }
    public int MaintenanceMode { get; set; }
}

public sealed record Currencies
{
    public int? GOLD { get; set; }
    public int? DIAMOND { get; set; }
}

public sealed record EnergyStatus
{
    public int? Energy { get; set; }
    public long? LastUpdatedAt { get; set; }
    public long? RegenerationTimerStartedAt { get; set; }
}

public sealed record Gear
{
    public long Id { get; set; }
    public int Level { get; set; }
}

public sealed record Skill
{
    public long Id { get; set; }
    public int Level { get; set; }
}

public sealed record Hero
{
    public string? PlayerID { get; set; }
    public long HeroId { get; set; }
    public long Exp { get; set; }
    public int Level { get; set; }
    public int Rank { get; set; }
    public int MaxLevel { get; set; }
    public int Mastery { get; set; }
    public int RuneSlotsUnlocked { get; set; }
    public long LastUpdatedAt { get; set; }
    public Gear[]? Gear { get; set; }
    public Skill[]? Skills { get; set; }
}

public sealed record HeroInventory
{
    public Dictionary<long, Hero>? Heroes { get; set; }
    public long LastUpdatedAt { get; set; }
}

public sealed record MatchParticipant
{
    public string? PlayerId { get; set; }
    public string? DisplayName { get; set; }
}

public sealed record MatchState
{
    public bool FindingMatch { get; set; }
    public string? MatchId { get; set; }
    public List<MatchParticipant>? Participants { get; set; }

    // What this client may do now; no service tells it.
    public bool CanFindMatch, CanUpdateMatch, CanLeaveMatch;
}

public sealed record MissionStatus
{
    public string? PlayerId { get; set; }
    public int? MissionType { get; set; }
    public long? MissionId { get; set; }
    public int? AttemptCount { get; set; }
    public int? SuccessCount { get; set; }
    public int? RankAchieved { get; set; }
    public long? LastUpdatedAt { get; set; }
}

public sealed record PlayerDetails
{
    public string? PlayerId { get; set; }
    public string? DisplayName { get; set; }
    public Currencies? Currencies { get; set; }
    public int? Level { get; set; }
    public long? Exp { get; set; }
    public string[]? UnlockedFeatures { get; set; }
    public int? MaxEnergy { get; set; }
    public EnergyStatus? EnergyStatus { get; set; }

    [JsonIgnore] public string? UnlockedFeaturesString => UnlockedFeatures == null ? null : string.Join(", ", UnlockedFeatures);
}

public sealed record PlayerPrivateData
{
    public Currencies? Currencies { get; set; }
    public long Exp { get; set; }
    public int MaxEnergy { get; set; }
    public string[]? UnlockedFeatures { get; set; }
    public EnergyStatus? EnergyStatus { get; set; }
    public string? GameVersion { get; set; }
    public string? Store { get; set; }
    public string? Platform { get; set; }
    public string? Language { get; set; }
}

public sealed record PlayerPublicData
{
    public string? DisplayName { get; set; }
    public Dictionary<string, string>? ExternalIds { get; set; }
    public string? Id { get; set; }
    public bool Online { get; set; }
    public _ScriptData? ScriptData { get; set; }

    public sealed record _ScriptData
    {
        public int Level { get; set; }
    }
}

public sealed record UIPlayerData
{
    public PlayerPrivateData? PrivateData { get; set; }
    public PlayerPublicData? PublicData { get; set; }
}

/// <summary>Reads and writes them with code that the compiler has written.</summary>
[JsonSerializable(typeof(LoadGameResponse))]
[JsonSerializable(typeof(MatchState))]
[JsonSerializable(typeof(MissionStatus))]
[JsonSerializable(typeof(PlayerDetails))]
[JsonSerializable(typeof(UIPlayerData))]
public sealed partial class ServiceJson : JsonSerializerContext;
