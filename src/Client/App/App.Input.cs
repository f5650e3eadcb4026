namespace Core;

public sealed partial class App
{
    /// <summary>Reasons for which the interface takes no touches.</summary>
    [Flags]
    public enum DISABLE_FACTOR
    {
        INITIALIZE = 1,
        LOADING = 2,
        LOADING_MODEL = 4,
        WAITING_API = 8,
        PLAYING_ANIMATION = 16,
        WAITING = 32,
        /// <summary>A page opens or closes.</summary>
        MOVING_PAGE = 64,
        DEBUG = int.MinValue,
    }

    /// <summary>Nothing can be left either. A page that only moves can.</summary>
    public static bool IsWaiting => (SingleInstances.Get<Reasons>().Present & ~DISABLE_FACTOR.MOVING_PAGE) != 0;

    /// <summary>Adds or takes away a reason. The interface can be touched while there is none.</summary>
    public static void EnableUIEventSystem(DISABLE_FACTOR factor, bool disable)
    {
        var reasons = SingleInstances.Get<Reasons>();
        reasons.Present = disable ? reasons.Present | factor : reasons.Present & ~factor;
        Log.Debug($"SetDisable({factor}, {disable}) -> [{reasons.Present}] ({Time.Frame})");
        Interface.Current.Pointers.Enabled = reasons.Present == 0;
    }

    /// <summary>Forgets all reasons and all waits.</summary>
    static void LetTouch()
    {
        SingleInstances.Get<WaitCover>().Clear();
        EnableUIEventSystem((DISABLE_FACTOR)~0, disable: false);
    }

    sealed class Reasons
    {
        public DISABLE_FACTOR Present { get; set; }
    }
}
