namespace Tamrel.Vorsk.GameData.Model;

/// <summary>A product. Prices that are asked for elsewhere are products, too.</summary>
public sealed record ShopMaster
{
    public long Id { get; set; }
    public long GroupId { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public int HeaderId { get; set; }
    public int? SubHeaderId { get; set; }
    public int? LimitType { get; set; }
    public int? LimitCount { get; set; }
    public bool? OnSale { get; set; }
    public int CostType { get; set; }
    public int? CostAmount { get; set; }
    public string GoogleProductId { get; set; } = "";
    public string AppleProductId { get; set; } = "";
    public int? DisplayType { get; set; }
    public int? DisplayOrder { get; set; }
    public int? EffectType { get; set; }
    public int? EffectNum { get; set; }
    public long? DependencyId { get; set; }
    public string ImageId { get; set; } = "";
    public int? PayType { get; set; }
    public long? StartsAt { get; set; }
    public long? EndsAt { get; set; }
    public int? ButtonType { get; set; }
}

/// <summary>What a product holds.</summary>
public sealed record ShopGroupMaster
{
    public long Id { get; set; }
    public long GroupId { get; set; }

    /// <summary>A group of RewardMaster.</summary>
    public long RewardGroupId { get; set; }

    public int? IsSubscription { get; set; }
    public int? SubscriptionPeriodInDays { get; set; }
    public int LineupCount { get; set; }
}

/// <summary>An item that a product can hold.</summary>
public sealed record ShopLineupMaster
{
    public long GroupId { get; set; }
    public int Rarity { get; set; }
    public long ItemId { get; set; }
    public int ItemNum { get; set; }
    public double Chance { get; set; }
}

/// <summary>A product that is offered to the player by itself.</summary>
public sealed record ShopItemPackMaster
{
    public long Id { get; set; }
    public long ShopId { get; set; }
    public long ShopGroupId { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public int? ConditionType1 { get; set; }
    public long? ConditionParam1 { get; set; }
    public int? ConditionType2 { get; set; }
    public long? ConditionParam2 { get; set; }
    public int? ConditionType3 { get; set; }
    public long? ConditionParam3 { get; set; }
    public int? DisplayCount { get; set; }
    public int? DisplayInterval { get; set; }
    public string MessageHeader { get; set; } = "";
    public string MessageText { get; set; } = "";
}

/// <summary>A row of presents, one a day.</summary>
public sealed record LoginBonusMaster
{
    public long Id { get; set; }
    public string Name { get; set; } = "";
    public string Banner { get; set; } = "";
    public long BonusId { get; set; }
    public int ReceiveLimit { get; set; }
    public int Priority { get; set; }
    public long LineupId { get; set; }
    public int Period { get; set; }
    public int DailyReset { get; set; }
    public long StartsAt { get; set; }
    public long EndsAt { get; set; }
}
