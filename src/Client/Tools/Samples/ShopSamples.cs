using net.tamrel.vorsk.schema.inventory;
using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>What a player in his second week finds in his bag, his inbox and the shop.</summary>
public sealed class ShopSamples : SampleServer
{
    public ShopSamples()
    {
        On<GetInventory>(_ => Bag());
        On<GetGiftList>(_ => Gifts());
    }

    static ResponseGetInventoryT Bag() => new()
    {
        Items = [.. App.Tables.Of<ItemMaster>().Where(item => item.InventoryTabId is not null).Select((item, i) => new InventoryItemT { ItemId = item.Id, Num = 1 + i * i * 7 % 90 })],
        CurrentSlot = 26,
        UserSlotCap = 30,
        MaxSlot = 40,
        ExpandCost = 30,
    };

    static GetGiftListResponseT Gifts()
    {
        (long Item, long Quantity, double Hours, long Status)[] gifts =
            [(1500001, 60, 3.5, 0), (300201, 15, 50, 0), (800002, 3, 150, 0), (900001, 5, 150, 0), (100001, 100, 0, 0), (100002, 2500, 300, 1)];
        return new()
        {
            DataList = [.. gifts.Select(gift => new ResponseUserGiftT
            {
                RewardId = gift.Item,
                Quantity = gift.Quantity,
                Status = gift.Status,
                ExpiredAt = gift.Hours == 0 ? 0 : (long)(ServerClock.Now.AddHours(gift.Hours) - TimeUtil.Epoch).TotalMilliseconds,
            })],
            TotalElement = gifts.Length,
        };
    }
}
