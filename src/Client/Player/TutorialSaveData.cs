namespace Core;

/// <summary>How far the player has come in the first lessons.</summary>
public sealed class TutorialSaveData : SavedRecord
{
    /// <summary>The form in which records are stored now.</summary>
    public static readonly Version LatestSaveDataVersion = Version.Zero;

    /// <summary>The form of this one.</summary>
    public Version Version { get; set; } = LatestSaveDataVersion;

    /// <summary>The version of the lessons that the checkpoint belongs to.</summary>
    public uint FlowVersion { get; set; }

    /// <summary>The last one that was reached; empty for none.</summary>
    public string CurrentCheckpoint { get; set; } = "";

    /// <summary>The lessons are over, or were left out. Only a new record takes that back.</summary>
    public bool IsFinished { get; private set; }

    public void SetFinished() => IsFinished = true;

    /// <summary>Goes back to the beginning.</summary>
    public void SetDefault() => (CurrentCheckpoint, Version) = ("", LatestSaveDataVersion);

    /// <summary>Takes over what the server knows. It may never have heard that lessons at their end are over.</summary>
    /// <param name="flowVersion">Below 0 for a player who has not begun.</param>
    public void Update(string? checkpoint, int flowVersion, bool isFinished)
    {
        (CurrentCheckpoint, FlowVersion) = (checkpoint ?? "", (uint)Math.Max(0, flowVersion));
        if (isFinished || CurrentCheckpoint == nameof(TutorialComponents.END)) SetFinished();
    }

    /// <summary>Has the server keep the record; offline it is kept on this machine.</summary>
    /// <returns>The message that carries it, to listen to and to send.</returns>
    public UpdateTutorial SaveToMetaServer() => new(CurrentCheckpoint, (int)Math.Min(FlowVersion, int.MaxValue), IsFinished);

    public override Dictionary<string, object?> Serialize() => new()
    {
        ["version"] = Version.ToString(),
        ["flowversion"] = FlowVersion,
        ["currentcheckpoint"] = CurrentCheckpoint,
        ["isfinished"] = IsFinished,
    };

    protected override void Read(IReadOnlyDictionary<string, object?> stored)
    {
        Version = Version.FromString(Get(stored, "version", Version.ToString()));
        if (Version != LatestSaveDataVersion)
            Log.Warning($"Deserialized data failed to update format to current version {LatestSaveDataVersion}!");
        FlowVersion = Get(stored, "flowversion", FlowVersion);
        CurrentCheckpoint = Get(stored, "currentcheckpoint", CurrentCheckpoint);
        IsFinished = Get(stored, "isfinished", IsFinished);
    }
}
