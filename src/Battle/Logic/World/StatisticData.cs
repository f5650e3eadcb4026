namespace KelGameLogic;

/// <summary>What one step contributes to the battle's report.</summary>
public sealed class StatisticData
{
    public void Clear() { }

    public void AddAction(uint actionId, uint ownerId, uint tag) { }

    public void AddDamage(uint actionId, uint tag, uint ownerId, uint targetId, uint levelId, uint damage, bool isKill, FVector targetPosition) { }
}
