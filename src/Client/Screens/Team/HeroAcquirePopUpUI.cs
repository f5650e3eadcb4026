using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Welcomes a hero whom the player has just recruited.</summary>
public sealed class HeroAcquirePopUpUI : GamePage
{
    [Child] readonly HeroReveal reveal = null!;

    [NotAuthored] public HeroMaster Hero { get; set; } = null!;

    public void ClosePopup() => Close();

    protected override void Enter(object? kept)
    {
        reveal.Show(Hero, stars: 1);
        this.Play(UISoundType.Common_UnlockMission);
    }

    protected override object? Leave()
    {
        EventSystem.Instance?.Broadcast(ConstEvents.TeamManagement_HeroAcquireAnimationFinish, this);
        return null;
    }
}
