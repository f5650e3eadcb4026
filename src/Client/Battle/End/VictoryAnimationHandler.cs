using System.Numerics;

namespace Vorsk.Client;

/// <summary>The heroes cheer. Fewer than three stand closer together.</summary>
public sealed class VictoryAnimationHandler : BattleEndHandler
{
    const int FullTeam = 3;

    [Child] readonly VictoryWords victoryWords = null!;

    /// <summary>A page comes that says all about the battle, so the heroes only cheer.</summary>
    [NotAuthored]
    public bool IsFollowed { get; set; } =
        StateManager.Instance is not null && BattleRoomInfoDataManager.Instance.Mission is not null;

    protected override bool HasWords => !IsFollowed;

    /// <summary>The page needn't wait until the heroes have cheered long enough for a scene of their own.</summary>
    public void OnCheering()
    {
        if (IsFollowed) OnPlayed();
    }

    /// <summary>The middle between the first stand and another one.</summary>
    public Vector3 GetCenterPosition(int index)
    {
        if (Stands.Count < FullTeam)
        {
            Log.Error("Character transform reference count < 3");
            return Vector3.Zero;
        }
        Vector3 first = Stands[0].Transform.LocalPosition, other = Stands[index == 0 ? 1 : 2].Transform.LocalPosition;
        return ((first + other) / 2) with { Z = first.Z };
    }

    protected override void Created()
    {
        base.Created();
        Stage.IsBesidePage = IsFollowed;
        victoryWords.Show(MissionName, End.Stars);
    }

    protected override Vector3 GetPosition(int index, int heroes) =>
        heroes < FullTeam ? GetCenterPosition(index) : base.GetPosition(index, heroes);
}
