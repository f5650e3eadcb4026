namespace Vorsk.Client;

/// <param name="Name">A key.</param>
/// <param name="After">None for a value that only is.</param>
/// <param name="Sign">Stands before the value, as for one that is added to others.</param>
public readonly record struct StatChange(string Name, double Before, double? After = null, string Sign = "");

/// <summary>A value, and what it will be. Where nothing changes, one number says all.</summary>
public sealed class StatsDetail : ListItem<StatChange>
{
    const float CountSeconds = 0.35f;

    [Child("Name")] readonly Label statName = null!;
    [Child] readonly Label beforeNum = null!;
    [Child] readonly Label afterNum = null!;
    [Child] readonly SceneObject arrow = null!;
    double shown;
    Tween? counting;

    protected override void Show(StatChange stat)
    {
        statName.Key = stat.Name;
        beforeNum.Text = stat.Sign + Text(stat.Before);
        counting?.Stop();
        if (stat.After is not { } after || after == stat.Before)
        {
            shown = stat.Before;
            afterNum.Object.ActiveSelf = arrow.ActiveSelf = false;
            return;
        }
        afterNum.Object.ActiveSelf = arrow.ActiveSelf = true;
        double from = shown == 0 ? stat.Before : shown;
        counting = Object.Tween(0, 1, CountSeconds, t =>
        {
            shown = t == 1 ? after : Math.Truncate(from + (after - from) * t);
            afterNum.Text = Text(shown);
        });
    }

    static string Text(double value) => value.ToString("#,0.##", LocalizationManager.NumberForm);
}
