using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.inventory;
using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;

namespace Core;

/// <summary>
/// What the player owns, apart from his heroes. Only the server's answers change it. Pages that listen stop that when they go.
/// </summary>
public sealed class PlayerInfo
{
    readonly Dictionary<long, long> inventory = [];

    /// <summary>Any value has changed, but not the inventory.</summary>
    public event VoidFunc? ProcessInfoChange;

    public event VoidFunc? ProcessInventoryChange;

    /// <summary>Summed over all levels.</summary>
    public long Exp { get; private set; }
    public long Level { get; private set; }
    public long Gold { get; private set; }
    public long Gem { get; private set; }
    public long SocialPoint { get; private set; }
    public long Energy { get; private set; }
    public long EnergyCap { get; private set; }

    /// <summary>When the server last counted the energy.</summary>
    public long LastUpdateEnergy { get; private set; }

    /// <summary>Energy and its cap before the last rise, for the notice of a new level.</summary>
    public long LastEnergy { get; private set; }
    public long LastEnergyCap { get; private set; }

    /// <summary>The level that the notice before told of: several can have come since.</summary>
    public long LastLevel { get; private set; }

    /// <summary>The code that the player tells others.</summary>
    public string VorskID { get; private set; } = "";
    public int FlowVersion { get; private set; }

    /// <summary>The next change of the name costs nothing.</summary>
    public bool NameChange { get; set; }

    /// <summary>How many of each item the player has.</summary>
    public IReadOnlyDictionary<long, long> Inventory => inventory;

    /// <summary>0 for an item that he doesn't have.</summary>
    public long GetInventoryNum(long item) => inventory.GetValueOrDefault(item);

    /// <summary>How much of something there is that a price can ask for, money too.</summary>
    public long Held(long item) => item == ItemIds.Gold ? Gold : item == ItemIds.Diamonds ? Gem : GetInventoryNum(item);

    /// <param name="heroLevel">Of the hero that it is for.</param>
    public bool CanPay(Cost cost, long heroLevel) => cost.FindLack(heroLevel, Held) is null;

    public void UpdateMyInfo(ResponseMyInfoT info)
    {
        Exp = info.Exp;
        // Before the first word of him nothing is known that could have grown.
        if (Level == 0) (LastEnergy, LastEnergyCap) = (info.Energy, info.EnergyCap);
        else if (info.Level != Level) (LastEnergy, LastEnergyCap) = (Energy, EnergyCap);
        (Level, Gold, Gem, SocialPoint) = (info.Level, info.Gold, info.Gem, info.SocialPoint);
        (Energy, EnergyCap, LastUpdateEnergy) = (info.Energy, info.EnergyCap, info.LastUpdateEnergy);
        (FlowVersion, VorskID, NameChange) = (info.FlowVersion, info.VorskId ?? "", info.FreeChangeName);
        ProcessInfoChange?.Invoke();
    }

    /// <summary>If an item is listed twice, the last entry holds.</summary>
    public void UpdateInventory(ResponseGetInventoryT inv)
    {
        inventory.Clear();
        foreach (var item in inv.Items ?? []) inventory[item.ItemId] = item.Num;
        ProcessInventoryChange?.Invoke();
    }

    internal void UpdateEnergy(EnergyDiffMessageT change)
    {
        if (change.CurValue > Energy) LastEnergy = Energy;
        (Energy, LastUpdateEnergy) = (change.CurValue, change.LastUpdateTime);
        ProcessInfoChange?.Invoke();
    }

    internal void UpdateLevel(SimpleDiffMessageT change)
    {
        if (change.Current != Level) LastEnergyCap = EnergyCap;
        Level = change.Current;
        // Changes don't carry the cap that comes with a level.
        EnergyCap = CapAt(Level) ?? EnergyCap;
        ProcessInfoChange?.Invoke();
    }

    /// <summary>For a notice of all that has come since a level, in one rise or in several, or before the game began.</summary>
    internal void TellSince(long level) => (LastLevel, LastEnergyCap) = (level, CapAt(level) ?? LastEnergyCap);

    static long? CapAt(long level) => App.Tables.Of<PlayerLevelMaster>().FirstOrDefault(row => row.Level == level)?.MaxEnergy;

    internal void UpdateExperience(ExpDiffMessageT change)
    {
        Exp = change.Current;
        ProcessInfoChange?.Invoke();
    }

    internal void UpdateItems(UserItemDiffMessageT change)
    {
        Log.Info($"Item Changed {change.ItemId}   {change.Number}");
        if (SetValue(change.ItemId, change.Number)) ProcessInfoChange?.Invoke();
        inventory[change.ItemId] = change.Number;
        ProcessInventoryChange?.Invoke();
    }

    /// <returns>Whether the item stands for a value.</returns>
    bool SetValue(long item, long number)
    {
        switch (item)
        {
            case ItemIds.Diamonds: Gem = number; return true;
            case ItemIds.Gold: Gold = number; return true;
            case ItemIds.FriendPoints: SocialPoint = number; return true;
            case ItemIds.Energy: Energy = number; return true;
            case ItemIds.Experience: Exp = number; return true;
            default: return false;
        }
    }
}
