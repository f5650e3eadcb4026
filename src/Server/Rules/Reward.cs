using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>An item, and how many of it.</summary>
readonly record struct Reward(long ItemId, long Num)
{
    public static Reward Of(ItemCount count) => new(count.ItemId, count.ItemNum);

    public override string ToString() => $"{Num} of item {ItemId}";
}
