namespace Vorsk.Client;

/// <summary>Which level of the mission is played and how long it still lasts. The last seconds are counted down aloud.</summary>
public sealed class WaveAndTimerUI : Component
{
    const int CountDownSeconds = 5;

    [Child] readonly NumberLabel waveText = null!;
    [Child] readonly NumberLabel timerText = null!;
    int? shownTime;

    /// <summary>Stands apart, in the middle of the screen.</summary>
    public Label? CountDownText { get; set; }

    /// <summary>The last seconds stand large where else something is said.</summary>
    public bool IsCountingDown => CountDownText is { Object.ActiveSelf: true };

    public SoundClip? CountDownSound { get; set; }
    public SoundClip? TimeOutSound { get; set; }

    /// <param name="waveNo">From 0.</param>
    public void UpdateWave(int waveNo, int totalWaveNo) => waveText.Show(waveNo + 1, totalWaveNo);

    public void UpdateTimer(int timeLeftInSec)
    {
        if (shownTime == timeLeftInSec) return;
        shownTime = timeLeftInSec;
        var (minutes, seconds) = (timeLeftInSec / 60, timeLeftInSec % 60);
        timerText.Show(minutes, seconds);
        bool isLast = minutes == 0 && seconds <= CountDownSeconds;
        if (CountDownText.Alive()) CountDownText.Object.ActiveSelf = isLast;
        if (isLast) CountDown(seconds);
    }

    public void Hide()
    {
        Object.ActiveSelf = false;
        if (CountDownText.Alive()) CountDownText.Object.ActiveSelf = false;
    }

    void CountDown(int seconds)
    {
        if (CountDownText.Alive())
        {
            CountDownText.Text = seconds == 0 ? Interface.Current.Translate("#BATTLE_TIME_OUT") : $"{seconds}";
            CountDownText.Get<Animator>()?.Play("CountDownAnimation", time: 0);
        }
        if ((seconds == 0 ? TimeOutSound : CountDownSound) is { } sound) AudioManager.Instance.PlayEffect(sound);
    }
}
