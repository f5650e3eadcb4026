namespace Vorsk.Client;

/// <summary>What the first lessons and the shop tell each other.</summary>
public sealed class ShopLesson
{
    public static ShopLesson Instance => SingleInstances.Get<ShopLesson>();

    /// <summary>While a lesson runs, the shop has nothing but this crate; null otherwise.</summary>
    public long? CrateId { get; set; }

    /// <summary>The crate was opened before, so the lesson can't open it again.</summary>
    public bool IsCrateTaken { get; set; }
}
