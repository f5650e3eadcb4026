namespace Vorsk.Client;

/// <summary>What the player has chosen among the showdowns. It is there again when he comes back.</summary>
public sealed class ShowDownVillainSelectState
{
    public const int Easy = 1;

    public int Difficulty { get; set; } = Easy;
    public ShowDownMode Mode { get; set; } = ShowDownMode.Solo;

    /// <summary>The villain by his place in the server's list; -1 for none.</summary>
    public int SelectedGroupIndex { get; set; } = -1;

    /// <summary>The row of the mission; 0 for none.</summary>
    public long MissionId { get; set; }
}
