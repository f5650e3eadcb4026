namespace AppStates;

/// <summary>Remembers which way up the window was before a battle that may turn it.</summary>
public static class BattleWindow
{
    sealed class Shape
    {
        public bool? WasUpright { get; set; }
    }

    static Shape Before => SingleInstances.Get<Shape>();

    public static void Remember() => Before.WasUpright ??= Interface.Current.IsUpright;

    /// <summary>A player who turned it himself keeps it so.</summary>
    public static void Restore()
    {
        if (BattleOrientationChoice.TurnsWindow) TurnBack();
        Before.WasUpright = null;
    }

    /// <summary>Nothing happens outside of battles.</summary>
    public static void TurnBack()
    {
        if (Before.WasUpright is { } upright)
            Interface.Current.Turn?.Invoke(upright ? ScreenOrientation.Portrait : ScreenOrientation.LandscapeLeft);
    }
}
