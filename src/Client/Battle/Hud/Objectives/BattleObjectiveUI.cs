namespace Vorsk.Client;

/// <summary>An objective with its picture and how much of it is done.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class BattleObjectiveUI : Component
{
    [Child] readonly Label progressText = null!;
    [Child] readonly Label helperText = null!;
    [Child] readonly Image objectiveIcon = null!;
    uint requiredValue;

    /// <summary>Nothing is left to do, so that it may rest.</summary>
    public bool IsDefaultObjective { get; private set; }

    public void Init(uint required, Sprite icon, string help)
    {
        (requiredValue, objectiveIcon.Sprite, helperText.Text) = (required, icon, help);
        IsDefaultObjective = false;
        ShowProgress(0);
    }

    public void InitDefault() => IsDefaultObjective = true;

    public void UpdateProgress(uint current)
    {
        ShowProgress(current);
        if (current < requiredValue) return;
        IsDefaultObjective = true;
        ActivateDefaultObjective();
    }

    public void ActivateDefaultObjective()
    {
        if (IsDefaultObjective) Play("Default");
    }

    public void Hide() => Play("Hide");

    /// <summary>For the end of its clips.</summary>
    public void SelfDestruct() => Object.Destroy();

    void ShowProgress(uint current) => progressText.Text = $"{current}/{requiredValue}";

    void Play(string clip) => Get<Animator>()!.Play(clip);
}
