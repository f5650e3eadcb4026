namespace AppStates;

/// <summary>
/// Stops a battle for good and lets go of what was loaded for it. Its last picture stays until another scene stands.
/// </summary>
static class BattleCleanup
{
    public static void Run()
    {
        ClientManager.Instance?.ClearResources();
        ClientMstDataManager.Instance.ClearVisual();
    }
}
