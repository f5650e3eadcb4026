using net.tamrel.vorsk.schema.reward;
using net.tamrel.vorsk.schema.shop;
using net.tamrel.vorsk.schema.user;
using Tamrel.Store;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>What can be bought, with things from the game or in a store.</summary>
static class Shop
{
    public static ResponseShopListT List(Turn turn, RequestShopListT asked)
    {
        var purchases = new Purchases(turn);
        var products = turn.Tables.Of<ShopMaster>()
            .Where(product => IsOnSale(turn, product) && asked.HeaderIdList?.Contains(product.HeaderId) == true);
        return new() { ShopItemList = [.. products.OrderBy(product => product.DisplayOrder).Select(Show)] };

        ShopItemT Show(ShopMaster product) => new()
        {
            ShopId = product.Id,
            Name = product.Name,
            ProductId = product.GoogleProductId,
            ImageId = product.ImageId,
            CostType = product.CostType,
            CostAmount = product.CostAmount ?? 0,
            HeaderId = product.HeaderId,
            SubHeaderId = product.SubHeaderId ?? 0,
            DisplayType = product.DisplayType ?? 0,
            LimitType = product.LimitType ?? 0,
            LimitCount = product.LimitCount ?? 0,
            CurrentCount = purchases.Count(product),
            OnSale = true,
            EndDate = product.EndsAt ?? 0,
            IsBuy = purchases.IsLeft(product),
            ResetNextBuy = purchases.NextAt(product),
            LineupCount = Draws(turn, product),
        };
    }

    static bool IsOnSale(Turn turn, ShopMaster product) => product.OnSale == true && product.HeaderId != ShopParts.PricesOnly
        && (product.StartsAt ?? 0) <= turn.Now && turn.Now < (product.EndsAt is > 0 and var end ? end : long.MaxValue);

    static int Draws(Turn turn, ShopMaster product) =>
        turn.Tables.Of<ShopGroupMaster>().Group(product.GroupId).Sum(group => group.LineupCount);

    /// <summary>
    /// The pages of crates show only what can be drawn. That of the lessons holds a sure hero, who counts as drawn too.
    /// </summary>
    public static ResponseShopReviewT Review(Turn turn, RequestShopReviewT asked)
    {
        var product = turn.Tables.GetShopMaster(asked.ShopId) ?? throw new Refusal(UNKNOWN_SHOP);
        var rewards = turn.Tables.GetShopLineup(product).ToLookup(
            row => Draw.IsSure(row) && !ShopParts.IsCrate(product),
            row => new FbsRewardT { ItemId = row.ItemId, Num = row.ItemNum });
        return new() { RewardListFixed = [.. rewards[true]], RewardListRandom = [.. rewards[false]] };
    }

    public static ResponseShopBuyT Buy(Turn turn, RequestShopBuyT asked)
    {
        var product = turn.Tables.GetShopMaster(asked.ShopId);
        if (product?.Id == FixedPrices.DailyTries) return BuyTries(turn, product);
        if (product is null || !IsOnSale(turn, product)) throw new Refusal(UNKNOWN_SHOP);
        if (product.CostType == ShopCosts.Money) Turn.Refuse(INVALID_ACTION);
        new Purchases(turn).Add(product);
        Pay(turn, product);
        Bag.RequireRoom(turn, product);
        return Give(turn, product);
    }

    /// <summary>Nobody pays for tries while he has some: a new day may have brought them before he was asked.</summary>
    static ResponseShopBuyT BuyTries(Turn turn, ShopMaster product)
    {
        if (MissionLists.TriesLeft(turn) == 0)
        {
            Pay(turn, product);
            turn.Counters.Clear(Limits.DailyTries, turn.Calendar.Today);
        }
        return new() { RewardList = [] };
    }

    static void Pay(Turn turn, ShopMaster product) => turn.Purse.Pay(product.CostType switch
    {
        ShopCosts.Diamonds => ItemIds.Diamonds,
        ShopCosts.Gold => ItemIds.Gold,
        ShopCosts.FriendPoints => ItemIds.FriendPoints,
        _ => throw new InvalidOperationException($"Product {product.Id} has a price of an unknown kind."),
    }, product.CostAmount ?? 0);

    static ResponseShopBuyT Give(Turn turn, ShopMaster product)
    {
        if (ShopParts.IsCrate(product)) turn.Counters.Raise(Metric.Crates, Draws(turn, product));
        var rewards = Draw.Product(turn, product);
        // Those of a subscription come through the inbox, day by day.
        if (Purchases.SubscriptionDays(turn.Tables, product) == 0) rewards = turn.Purse.Give(rewards);
        return new() { RewardList = ToTable(rewards) };
    }

    public static List<FbsRewardT> ToTable(IEnumerable<Reward> rewards) =>
        [.. rewards.Select(reward => new FbsRewardT { ItemId = reward.ItemId, Num = (int)reward.Num })];

    public static ResponseShopBuyT GooglePayment(Turn turn, RequestGooglePaymentT asked) =>
        Confirm(turn, asked.ReceiptData, product => product.GoogleProductId);

    public static ResponseShopBuyT ApplePayment(Turn turn, RequestApplePaymentT asked) =>
        Confirm(turn, asked.ReceiptData, product => product.AppleProductId);

    /// <summary>What a store has sold is given once for each order, however often the order is told.</summary>
    static ResponseShopBuyT Confirm(Turn turn, string? receipt, Func<ShopMaster, string> idInStore)
    {
        if (StoreProduct.Read(receipt ?? "") is not { } sold || StoreOrder.Of(sold) is not { } order)
            throw new Refusal(UNKNOWN_PURCHASE_STATE);
        var product = turn.Tables.Of<ShopMaster>()
            .FirstOrDefault(product => product.CostType == ShopCosts.Money && idInStore(product) == order.ProductId)
            ?? throw new Refusal(UNKNOWN_PRODUCT_PURCHASE);
        if (turn.Database.Run($"""
            INSERT OR IGNORE INTO payment (order_id, player, product, at)
            VALUES ({order.OrderId}, {turn.Player}, {order.ProductId}, {turn.Now})
            """) == 0) Turn.Refuse(PAYMENT_EXISTS);
        var purchases = new Purchases(turn);
        purchases.DeliverSubscriptions();
        // A limit decides what is offered, not whether somebody gets what he has paid for.
        if (purchases.IsLeft(product)) purchases.Add(product);
        else purchases.DeliverAtOnce(product);
        return Give(turn, product);
    }
}
