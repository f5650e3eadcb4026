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

    /// <summary>From where the next value counts up or down.</summary>
    double counted;

    Tween? counting;

    protected override void Show(StatChange stat)
    {
        statName.Key = stat.Name;
        beforeNum.Text = stat.Sign + Text(stat.Before);
        counting?.Stop();
        bool changes = stat.After is { } value && value != stat.Before;
        afterNum.Object.ActiveSelf = arrow.ActiveSelf = changes;
        if (!changes) return;
        (double from, double after) = (counted, stat.After!.Value);
        counted = after;
        counting = Object.Tween(0, 1, CountSeconds, t =>
            afterNum.Text = Text(t == 1 ? after : Math.Truncate(from + (after - from) * t)));
    }

    static string Text(double value) => value.ToString("#,0.##", LocalizationManager.NumberForm);
}
