namespace AppStates;

/// <summary>Leads to the first boss.</summary>
public sealed class ProceedToTutorialBossAppState : State
{
    public override void OnEnter(Type? previous, object? entry)
    {
        var lessons = App.Tutor.Config;
        LessonBattles.Prepare(lessons.BossMissionID, lessons.BossTeamHeroList, AutoPlayChoice.IsOn);
        Next<PreBattleAppState>(new MissionEntry(lessons.BossMissionID, BattleSimulation.Mode.Tutorial));
    }
}
