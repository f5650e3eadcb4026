using KelGameLogic;

namespace Vorsk.Client;

/// <summary>What the interface tells of the level: wave and time, the boss, and the player's combo.</summary>
public sealed class LevelUIHandler : Component
{
    [Child] public WaveAndTimerUI WaveTimerUI { get; private set; } = null!;
    [Child] public BossHealthBar BossHP { get; private set; } = null!;
    [Child] public ComboCounterUIHandler ComboCounter { get; private set; } = null!;

    [NotAuthored] public bool HidesTime { get; set; }

    public void UpdatePerFrame(GameState state, float percent, ComboCounter combo, BossWatch boss)
    {
        ShowTime(state.Mission, state.Tag);
        BossHP.Object.ActiveSelf = boss.Shown != null;
        if (boss.Shown is { } creep) BossHP.Show(creep, boss.Bar);
        if (combo.Hits >= Math.Max(2, state.Logic.GameData.LeastComboShown))
            ComboCounter.SetComboHit(combo.Hits, combo.Progress(state, percent));
        else ComboCounter.Hide();
    }

    void ShowTime(MissionState mission, uint tag)
    {
        bool isRunning = mission.Running is MissionLevelState && !HidesTime;
        if (!isRunning || mission.LevelStartTag == 0)
        {
            if (!isRunning) WaveTimerUI.Hide();
            return;
        }
        WaveTimerUI.Object.ActiveSelf = true;
        WaveTimerUI.UpdateWave(mission.LevelIndex, mission.Entity.Levels.Length);
        int steps = (int)(mission.Level.DurationSteps + mission.LevelStartTag) - (int)tag - 1;
        WaveTimerUI.UpdateTimer(steps * GameLogicFacade.StepMilliseconds / 1000);
    }
}
