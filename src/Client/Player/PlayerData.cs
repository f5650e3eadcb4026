namespace Vorsk.Client;

/// <summary>The player's names in battles with others.</summary>
public sealed class PlayerData : Data
{
    public static PlayerData Instance => SingleInstances.Get<PlayerData>();

    public string UserName { get; set; } = "";
    public string? UserID { get; set; }

    /// <summary>By this the player is found among those of a room.</summary>
    public string FriendID { get; set; } = "";
}
