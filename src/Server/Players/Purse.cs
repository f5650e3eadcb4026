using endpoint;
using net.tamrel.vorsk.schema;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>
/// What a player owns, and the only way to change it. Whatever it changes, the player's client is told, so that both sides always
/// have the same numbers.
/// </summary>
sealed class Purse
{
    readonly Turn turn;
    readonly SortedDictionary<long, long> changed = [];
    readonly long experienceBefore;
    readonly int levelBefore;
    readonly Energy energyBefore;
    Energy energy;
    bool tellsAll;

    public Purse(Turn turn)
    {
        this.turn = turn;
        (Experience, energy) = turn.Database.First(
            $"SELECT exp, energy, energy_at FROM player WHERE id = {turn.Player}",
            row => (row.GetInt64(0), new Energy(row.GetInt64(1), row.GetInt64(2))));
        energy = energy.Renewed(turn.Now, Level.MaxEnergy, turn.Rules.EnergySeconds * 1000L);
        (experienceBefore, levelBefore, energyBefore) = (Experience, Level.Level, energy);
    }

    public long Experience { get; private set; }

    public PlayerLevelMaster Level => LevelAt(turn.Tables, Experience);

    public static PlayerLevelMaster LevelAt(MasterTables tables, long experience) =>
        tables.Of<PlayerLevelMaster>().Last(level => level.NeedExp <= experience);

    public Energy Energy
    {
        get => energy;
        private set
        {
            energy = value;
            SavePlayer();
        }
    }

    public long Count(long item) =>
        turn.Database.Number($"SELECT num FROM item WHERE player = {turn.Player} AND item = {item}") ?? 0;

    /// <exception cref="Refusal">The player hasn't as much.</exception>
    public void Pay(long item, long num)
    {
        if (num == 0) return;
        ArgumentOutOfRangeException.ThrowIfNegative(num);
        if (item == ItemIds.Energy)
        {
            Lend(num);
            turn.Counters.Raise(Metric.EnergyUsed, num);
            return;
        }
        changed[item] = turn.Database.Number($"""
            UPDATE item SET num = num - {num} WHERE player = {turn.Player} AND item = {item} AND num >= {num} RETURNING num
            """) ?? throw new Refusal(Lacking(item));
    }

    /// <summary>Takes energy that may come back, and so doesn't count as used yet.</summary>
    /// <exception cref="Refusal">The player hasn't as much.</exception>
    public void Lend(long num)
    {
        if (energy.Amount < num) Turn.Refuse(NOT_ENOUGH_ENERGY);
        Energy = energy with { Amount = energy.Amount - num };
    }

    /// <param name="heroLevel">Of the hero whom it is for.</param>
    /// <exception cref="Refusal">Something is lacking.</exception>
    public void Pay(Cost cost, long heroLevel)
    {
        foreach (var need in cost.Needs)
        {
            if (!need.IsHeroLevel) Pay(need.ItemId, need.Number);
            else if (heroLevel < need.Number) Turn.Refuse(HERO_NOT_MET_REQUIRED_LEVEL);
        }
    }

    static NETWORKCONSTANTS Lacking(long item) => item switch
    {
        ItemIds.Diamonds or ItemIds.Gold or ItemIds.FriendPoints => NOT_ENOUGH_MONEY,
        ItemIds.ClearTicket => NOT_ENOUGH_CLEAR_TICKET,
        _ => NOT_ENOUGH_ITEM,
    };

    /// <returns>What it came to: a hero who is there already becomes shards.</returns>
    public Reward Give(Reward reward)
    {
        if (reward.ItemId == ItemIds.Energy) Energy = energy with { Amount = energy.Amount + reward.Num };
        else if (reward.ItemId == ItemIds.Experience) Gain(reward.Num);
        else if (turn.Tables.GetItemMaster(reward.ItemId) is { Type: ItemTypes.Hero } hero) return Welcome(hero, reward);
        else Add(reward);
        return reward;
    }

    public List<Reward> Give(IEnumerable<Reward> rewards) => [.. rewards.Select(Give)];

    /// <summary>Experience of the player. A new level fills up the energy.</summary>
    public void Gain(long experience)
    {
        if (experience <= 0) return;
        int before = Level.Level;
        Experience += experience;
        if (Level is var level && level.Level > before) energy = new(Math.Max(energy.Amount, level.MaxEnergy), turn.Now);
        SavePlayer();
    }

    void SavePlayer() => turn.Database.Run(
        $"UPDATE player SET exp = {Experience}, energy = {energy.Amount}, energy_at = {energy.At} WHERE id = {turn.Player}");

    void Add(Reward reward) => changed[reward.ItemId] = turn.Database.Number($"""
        INSERT INTO item (player, item, num) VALUES ({turn.Player}, {reward.ItemId}, {reward.Num})
        ON CONFLICT DO UPDATE SET num = num + excluded.num RETURNING num
        """)!.Value;

    Reward Welcome(ItemMaster item, Reward reward)
    {
        long hero = item.Param0 ?? 0;
        int rank = (int)(item.Param1 ?? 1);
        if (turn.Heroes.Add(hero, rank)) return reward;
        int shards = turn.Tables.Of<HeroRankToShardNumMaster>().First(row => row.Rank == rank).ShardNum;
        var instead = new Reward(turn.Tables.GetHeroMaster(hero)!.ShardId!.Value, shards * reward.Num);
        Add(instead);
        return instead;
    }

    /// <summary>The client hears of things that were given when it didn't ask, and of what comes with them.</summary>
    public void Tell(IEnumerable<Reward> given)
    {
        foreach (var (item, _) in given)
            if (item is not (ItemIds.Energy or ItemIds.Experience)) changed[item] = Count(item);
        tellsAll = true;
    }

    /// <summary>Notes from earlier tell the present numbers.</summary>
    public void Renew(DiffResultMessageT notes)
    {
        notes.Order = turn.Realm.NextOrder();
        foreach (var item in notes.Item ?? []) item.Number = Count(item.ItemId);
        foreach (var experience in notes.Exp ?? []) experience.Current = Experience;
        foreach (var level in notes.Level ?? []) level.Current = Level.Level;
        foreach (var note in notes.Energy ?? []) (note.CurValue, note.LastUpdateTime) = ((int)energy.Amount, energy.At);
    }

    /// <summary>What the player's client has to be told; null if nothing changed.</summary>
    public DiffResultMessageT? Notes
    {
        get
        {
            var notes = new DiffResultMessageT { Order = turn.Realm.NextOrder() };
            int level = Level.Level;
            if (changed.Count > 0)
                notes.Item = [.. changed.Select(item => new UserItemDiffMessageT { ItemId = item.Key, Number = item.Value })];
            if (tellsAll || Experience != experienceBefore)
                notes.Exp = [new() { Added = (int)(Experience - experienceBefore), Current = Experience }];
            if (tellsAll || level != levelBefore) notes.Level = [new() { Added = level - levelBefore, Current = level }];
            int used = (int)(energyBefore.Amount - energy.Amount);
            if (tellsAll || energy != energyBefore)
                notes.Energy = [new() { DiffValue = -used, CurValue = (int)energy.Amount, LastUpdateTime = energy.At }];
            return notes is { Item: null, Exp: null, Level: null, Energy: null } ? null : notes;
        }
    }
}
