using KelGameLogic;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>The place of a player in a battle's room.</summary>
sealed class Seat(PlayerInfoData player, long account)
{
    /// <summary>In milliseconds.</summary>
    static readonly double LongestSilence = LineTimes.LongestSilenceInBattle.TotalMilliseconds,
        LongestPause = LineTimes.LongestPauseInBattle.TotalMilliseconds;

    /// <summary>The player's number in the room.</summary>
    public uint Number => player.PlayerID;

    /// <summary>0 for a place that anybody may take.</summary>
    public long Account => account;

    public PlayerInfoData Player => player;
    public bool IsIn { get; private set; }

    /// <summary>Whoever is gone doesn't come back: his client has ended the battle.</summary>
    public bool IsLost { get; private set; }

    public bool HasJoinData { get; set; }
    public LoadingProgressData? Progress { get; set; }

    public bool HasLoaded => Progress is { Total: > 0 } progress && progress.Progress >= progress.Total;

    /// <summary>When something came from him last.</summary>
    public long HeardAt { get; set; }

    /// <summary>He can steer his hero.</summary>
    public bool IsHeard(long now) => IsIn && now - HeardAt <= LongestPause;

    /// <summary>His line is dead, though nobody has closed it.</summary>
    public bool IsSilent(long now) => IsIn && now - HeardAt > LongestSilence;

    public Revivals Revivals { get; } = new();

    /// <summary>He has been sent the room's world, as he saw another one.</summary>
    public bool HasReport { get; set; }

    /// <summary>Whoever has taken a free place says himself what he brings.</summary>
    public void Bring(PlayerInfoData own) =>
        (player.FriendID, player.UserName, player.PlayerRank, player.HeroList) =
            (own.FriendID, own.UserName, own.PlayerRank, own.HeroList);

    public void Enter(long now) => (IsIn, HeardAt) = (true, now);

    public void Leave() => (IsIn, IsLost) = (false, true);
}
