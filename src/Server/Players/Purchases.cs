using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>What a player has bought, as far as it limits what he may still buy.</summary>
sealed class Purchases(Turn turn)
{
    enum LimitType { None, Ever, Daily, Hours24, Subscription }

    /// <summary>Purchases that count against the limit now.</summary>
    public int Count(ShopMaster product) => (LimitType)(product.LimitType ?? 0) switch
    {
        LimitType.Ever => (int)turn.Counters.Of(Limits.Product(product.Id), Calendar.Ever),
        LimitType.Daily => (int)turn.Counters.Of(Limits.Product(product.Id), turn.Calendar.Today),
        LimitType.Hours24 => turn.Now < LastAt(product) + Calendar.FullDay ? 1 : 0,
        LimitType.Subscription => IsRunning(product) ? 1 : 0,
        _ => 0,
    };

    public bool IsLeft(ShopMaster product) =>
        product.LimitType is null or (int)LimitType.None || Count(product) < (product.LimitCount ?? 1);

    /// <summary>When a product can be bought again that can't be now; 0 for never, and for one that can.</summary>
    public long NextAt(ShopMaster product) => IsLeft(product) ? 0 : (LimitType)product.LimitType! switch
    {
        LimitType.Daily => turn.Calendar.DayEnds,
        LimitType.Hours24 => LastAt(product) + Calendar.FullDay,
        LimitType.Subscription =>
            turn.Calendar.DayBegins(SubscriptionDays(turn.Tables, product) - turn.Calendar.DaysSince(LastAt(product))),
        _ => 0,
    };

    /// <exception cref="Refusal">The limit is reached.</exception>
    public void Add(ShopMaster product)
    {
        if (!IsLeft(product)) Turn.Refuse(SHOP_BUY_REACH_LIMIT);
        foreach (string period in new[] { turn.Calendar.Today, Calendar.Ever })
            turn.Counters.Raise(Limits.Product(product.Id), period);
    }

    long LastAt(ShopMaster product) => turn.Counters.RaisedAt(Limits.Product(product.Id), Calendar.Ever);

    bool IsRunning(ShopMaster product) =>
        LastAt(product) is > 0 and var at && turn.Calendar.DaysSince(at) < SubscriptionDays(turn.Tables, product);

    /// <summary>0 for a product that gives everything at once.</summary>
    public static int SubscriptionDays(MasterTables tables, ShopMaster product) =>
        tables.Of<ShopGroupMaster>().Group(product.GroupId).Max(group => group.SubscriptionPeriodInDays) ?? 0;

    /// <summary>Puts into the inbox what subscriptions give each day, for all days since the last time.</summary>
    public void DeliverSubscriptions()
    {
        foreach (var product in turn.Tables.Of<ShopMaster>().Where(product => product.LimitType == (int)LimitType.Subscription))
        {
            if (LastAt(product) is not (> 0 and var at)) continue;
            int begun = turn.Calendar.DaysSince(at);
            for (int daysAgo = begun; daysAgo >= Math.Max(0, begun - SubscriptionDays(turn.Tables, product) + 1); daysAgo--)
            {
                if (!turn.Claims.Make(Claims.Subscription, product.Id, turn.Calendar.Day(daysAgo))) continue;
                foreach (var reward in Draw.Product(turn, product)) OwnGifts.Send(turn, reward, expires: true);
            }
        }
    }

    /// <summary>For a subscription that was sold while another one runs, which gives its own gift each day.</summary>
    public void DeliverAtOnce(ShopMaster product)
    {
        if (SubscriptionDays(turn.Tables, product) is not (> 0 and var days)) return;
        foreach (var (item, num) in Draw.Product(turn, product)) OwnGifts.Send(turn, new(item, num * days), expires: true);
    }
}
