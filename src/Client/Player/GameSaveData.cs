namespace Core;

/// <summary>What the server has told of the player since he logged in.</summary>
public sealed class GameSaveData
{
    public PlayerInfo MyInfo { get; private set; } = new();

    /// <summary>Begins with a player of whom nothing is known yet, who hears of all changes from now on.</summary>
    public void InitPlayerInfo()
    {
        MyInfo = new();
        var network = NetworkManager.Instance;
        network.EnergyDiffCallBack = MyInfo.UpdateEnergy;
        network.LevelDiffCallBack = MyInfo.UpdateLevel;
        network.ExpDiffCallBack = MyInfo.UpdateExperience;
        network.ItemDiffCallBack = MyInfo.UpdateItems;
    }
}
