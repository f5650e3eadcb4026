namespace Core;

/// <summary>Shows in the gallery what is said in battles.</summary>
public sealed class LessonBandSample : InterfaceComponent
{
    protected override void Started() => CoreUI.Show<TutorialBattlePopupHandler>(static popup =>
        (popup.Data, popup.ButtonActiveDelay) = (new("#hint_ultimate", UseButton: true), 0));
}
