using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.ContentBuild.Masters;

/// <summary>What only the server needs.</summary>
static class ServerTables
{
    public static void Add(MasterDraft draft, MasterSources sources, Goods goods)
    {
        var numbers = sources.Numbers;
        if (sources.Read<NewPlayerRow>("new-player") is not [var start])
            throw sources.Start("new-player").Fault("a single row belongs here");
        draft.Add(start.Place, new ServerRules
        {
            StartingHeroes = [.. start.Heroes.Select(hero => (long)hero)],
            StartingItems = Read(start.Place, start.Bag),
            StartingGifts = Read(start.Place, start.Inbox),
            EnergySeconds = numbers.EnergySeconds,
            DailyTries = numbers.DailyTries,
            ShowdownRewards = numbers.ShowdownRewards,
            BagPlaces = numbers.BagPlaces,
            BagMore = numbers.BagMore,
            BagPrice = numbers.BagPrice,
            BagMost = numbers.BagMost,
            FriendPoints = numbers.FriendPoints,
            FriendsMost = numbers.FriendsMost,
            Codes = [.. sources.Read<CodeRow>("codes")
                .Select(row => new GiftCode { Code = row.Code, Items = Read(row.Place, row.Reward) })],
        });

        List<ItemCount> Read(Place place, string text) =>
            [.. goods.Read(place, text).Select(good => new ItemCount { ItemId = good.Item, ItemNum = good.Number })];
    }
}
