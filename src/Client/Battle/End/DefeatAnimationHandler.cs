namespace Vorsk.Client;

/// <summary>The heroes hang their heads.</summary>
public sealed class DefeatAnimationHandler : BattleEndHandler
{
    [Child] readonly Label mission = null!;
    [Child] readonly Label missed = null!;

    protected override void Created()
    {
        base.Created();
        mission.Text = MissionName;
        missed.Text = End.MissedGoal ?? "";
        missed.Object.Parent!.ActiveSelf = End.MissedGoal != null;
    }
}
