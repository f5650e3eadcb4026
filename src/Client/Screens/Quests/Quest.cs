namespace Vorsk.Client;

/// <summary>A task of the day or a challenge: what it asks for, what it gives, and how far the player is.</summary>
/// <param name="Goal">What a challenge asks for; a task says that in its title.</param>
/// <param name="Exp">Experience of the player; 0 for none.</param>
public sealed record Quest(long Id, string Title, string Goal, long Item, int Num, int Exp, int Progress, int Max, bool CanClaim)
{
    /// <summary>The player has asked for the reward, which he can do once while the page is open.</summary>
    public bool IsAsked { get; set; }

    public bool IsFinished => !CanClaim && Progress >= Max;

    /// <summary>From 0 to 1.</summary>
    public float Share => CanClaim || IsFinished ? 1 : (float)Progress / Max;

    /// <summary>What can be taken comes first, the last one on top; what is done comes last. The rest keeps its order.</summary>
    public static List<Quest> InOrder(IReadOnlyCollection<Quest> quests) =>
    [
        .. quests.Where(static quest => quest.CanClaim).Reverse(),
        .. quests.Where(static quest => !quest.CanClaim && !quest.IsFinished),
        .. quests.Where(static quest => quest.IsFinished),
    ];
}

/// <summary>A reward for the tasks of the week.</summary>
/// <param name="Goal">How many tasks it wants.</param>
/// <param name="CanClaim">It is reached, and not taken yet.</param>
public sealed record WeeklyQuest(long Id, long Item, int Num, int Goal, int Progress, int Max, bool CanClaim)
{
    public bool IsReached => Progress >= Max;
}
