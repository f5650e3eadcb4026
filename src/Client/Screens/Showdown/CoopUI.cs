namespace Vorsk.Client;

/// <summary>The raid that friends will fight together. Until it opens, only the player's first hero waits there.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class CoopUI : GameScreen
{
    [Child] readonly HeroStage stage = null!;

    protected override void Enter(object? kept)
    {
        OwnTeams.Instance.Changed += ShowHero;
        OwnTeams.Instance.Load();
        ShowHero();
    }

    protected override object? Leave()
    {
        OwnTeams.Instance.Changed -= ShowHero;
        return null;
    }

    void ShowHero() => stage.AttachHeroModelMain(OwnTeams.Instance.CharacterListID(0, OwnTeams.Middle).ID, OwnTeams.Middle);
}
