using System.Globalization;

namespace Core.UI;

/// <summary>Lets developers try, while a battle runs, how far and how fast a finger has to move to make the hero dodge.</summary>
public sealed class DodgeSwipeSetup : GamePage
{
    [Child("Threshold")] readonly TextField thresholdField = null!;
    [Child("Seconds")] readonly TextField timeField = null!;

    static BattleInputSettings? Settings => BattleInputManager.Instance.IfAlive()?.InputSettings;

    /// <summary>What isn't a number changes nothing.</summary>
    public void OnApply()
    {
        if (Settings is not { } settings) return;
        settings.DodgeActivationThresholdDistance = Read(thresholdField, settings.DodgeActivationThresholdDistance);
        settings.DodgeActivationTimeLimit = Read(timeField, settings.DodgeActivationTimeLimit);
        Refresh();
    }

    public void OnClose()
    {
        OnApply();
        Close();
    }

    protected override void Enter(object? kept) => Refresh();

    void Refresh()
    {
        if (Settings is not { } settings) return;
        thresholdField.Text = settings.DodgeActivationThresholdDistance.ToString(CultureInfo.CurrentCulture);
        timeField.Text = settings.DodgeActivationTimeLimit.ToString(CultureInfo.CurrentCulture);
    }

    static float Read(TextField field, float otherwise) =>
        float.TryParse(field.Text, CultureInfo.CurrentCulture, out float typed) ? typed : otherwise;
}
