using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Among several players, offers to get the player's hero up a moment after it has fallen.</summary>
public sealed class FallenWatch : Component, IBattleView
{
    const string ContinuePage = "MPContPage";

    public void OnStep(GameState state)
    {
        if (!state.Logic.HasSeveralPlayers || state.OwnPlayer() is not { HasNoMoreHero: true } player) return;
        if (state.Tag < player.NoMoreHeroTag + GameLogicFacade.ToSteps(state.Logic.GameData.CoopContinueDelay)) return;
        if (CoreUI.Instance is not { } pages || !MultiPlayerBattleContinuePage.IsWanted(state)) return;
        if (!pages.ContainsPage(ContinuePage, CoreUI.Layers.Overlay)) CoreUI.Show(ContinuePage);
    }
}
