namespace Vorsk.Client;

/// <summary>The tab of home where teams are made.</summary>
public sealed class TeamSelectionUI : GameScreen
{
    [Child] readonly TeamManagementUI teamManagement = null!;
    [Child("Heading/Power/TeamPower")] readonly Label teamPower = null!;

    public override bool Back() => teamManagement.ClearSelection() || base.Back();

    protected override void Enter(object? kept)
    {
        teamManagement.ShowCharacterEdit += static () => CoreUI.Show<CharacterEditUI>();
        teamManagement.OnTeamPowerChanged += () => teamPower.Text = Common.ToCommaString(teamManagement.TeamPower);
    }
}
