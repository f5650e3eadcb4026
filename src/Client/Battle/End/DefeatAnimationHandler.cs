namespace Vorsk.Client;

/// <summary>The heroes hang their heads.</summary>
public sealed class DefeatAnimationHandler : BattleEndHandler
{
    [Child] readonly Label mission = null!;

    protected override void Created()
    {
        base.Created();
        mission.Text = MissionName;
    }
}
