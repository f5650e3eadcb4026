using System.Globalization;
using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.user;

namespace Vorsk.Server;

/// <summary>Presents that wait until the player takes them.</summary>
static class Inbox
{
    const int Most = 50;

    /// <summary>Always from the newest one: clients send the place back that they got, and never ask for the next page.</summary>
    public static GetGiftListResponseT List(Turn turn, GetGiftListRequestT asked)
    {
        new Purchases(turn).DeliverSubscriptions();
        var gifts = turn.Database.All(
            $"""
            SELECT id, item, num, created_at, expires_at FROM gift
            WHERE player = {turn.Player} AND claimed_at IS NULL AND (expires_at IS NULL OR expires_at > {turn.Now})
            ORDER BY id DESC
            """,
            row => new ResponseUserGiftT
            {
                Id = row.GetString(0),
                RewardId = row.GetInt64(1),
                Quantity = row.GetInt64(2),
                CreatedAt = row.GetInt64(3),
                ExpiredAt = row.IsDBNull(4) ? 0 : row.GetInt64(4),
            });
        return new() { DataList = [.. gifts.Take(Math.Clamp(asked.Limit, 0, Most))], TotalElement = gifts.Count };
    }

    public static ResponseClaimGiftT Claim(Turn turn, RequestClaimGiftT asked) =>
        new() { RewardList = Shop.ToTable(Claim(turn, [asked.GiftId])), ClaimedId = asked.GiftId };

    public static ResponseClaimAllGiftT ClaimAll(Turn turn, RequestClaimAllGiftT asked) =>
        new() { RewardList = Shop.ToTable(Claim(turn, asked.GiftIdList ?? [])), ClaimedIds = asked.GiftIdList };

    static List<Reward> Claim(Turn turn, List<string> ids)
    {
        Reward[] gifts = [.. ids.Select(id => OwnGifts.Take(turn, Number(id)))];
        Bag.RequireRoom(turn, gifts);
        turn.Gifts.AddRange(turn.Purse.Give(gifts));
        return turn.Gifts;
    }

    /// <summary>0, which no gift has, for a text that is no number.</summary>
    static long Number(string id) =>
        long.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out long number) ? number : 0;

    /// <summary>Codes are read out and written down: capitals and blanks around them don't matter.</summary>
    public static ResponseRedeemCodeT Redeem(Turn turn, RequestRedeemCodeT asked)
    {
        int index = turn.Rules.Codes.FindIndex(code => code.Code.Equals(asked.Code?.Trim(), StringComparison.OrdinalIgnoreCase));
        if (index < 0) Turn.Refuse(PROMO_CODE_NOT_EXISTED);
        if (!turn.Claims.Make($"{Claims.Code} {turn.Rules.Codes[index].Code}", 0, Calendar.Ever))
            Turn.Refuse(CODE_ALREADY_REDEEMED);
        foreach (var gift in turn.Rules.Codes[index].Items) OwnGifts.Send(turn, Reward.Of(gift), expires: true);
        return new();
    }
}
