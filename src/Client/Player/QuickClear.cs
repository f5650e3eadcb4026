using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>What a player may do who has mastered a mission: win there again for tickets, without a fight.</summary>
public readonly record struct QuickClear(MissionMaster Mission)
{
    const int BestEval = 3, MostRounds = 10;

    public static long Tickets => App.Player.GetInventoryNum(ItemIds.ClearTicket);

    /// <summary>The mission can be cleared at all. Small ones are played once.</summary>
    public bool IsOpen => Mission.Type switch
    {
        MissionTypes.Story =>
            Mission.NodeType == MissionTypes.MainNode && Missions.Instance.FindStory(Mission.Id)?.Eval == BestEval,
        MissionTypes.Daily => Missions.Instance.FindDaily(Mission.Id)?.Eval == BestEval,
        _ => false,
    };

    /// <summary>How many rounds the player can have at once, by his tickets and the day's tries.</summary>
    public int Rounds => (int)Math.Min(TicketsFor(1) is > 0 and var price ? Tickets / price : MostAtOnce, MostAtOnce);

    /// <summary>Once more is offered only for as many rounds as there can ever be.</summary>
    public bool IsFull => Rounds == MostAtOnce;

    /// <summary>How many there can ever be at once.</summary>
    public int MostAtOnce => Mission.Type == MissionTypes.Daily ? Missions.Instance.DailyGroup?.EntryAvailable ?? 0 : MostRounds;

    public int TicketsFor(int rounds) => (Mission.ClearTicketNum ?? 1) * rounds;

    public int EnergyFor(int rounds) => (Mission.EnergyCost ?? 0) * rounds;

    public bool HasEnergyFor(int rounds) => App.Player.Energy >= EnergyFor(rounds);
}
