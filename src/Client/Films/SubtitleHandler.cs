using System.Globalization;
using System.Text;

namespace Core.UI;

/// <summary>Shows what is said in a film at the time that it is told.</summary>
public sealed class SubtitleHandler : Component
{
    const string Break = "\n\n";

    List<SubtitleEntry?>? subtitleData;

    /// <summary>Shows texts whose keys the subtitles give.</summary>
    public Label? TextOutput { get; set; }

    /// <summary>Shows the subtitles as they are written.</summary>
    public Label? TextOutputPlain { get; set; }

    /// <param name="useAutoCorrection">Repairs what is wrong with the subtitles. Without it, faulty ones change nothing.</param>
    public void SetSubtitleData(List<SubtitleEntry?> data, bool useAutoCorrection)
    {
        List<SubtitleEntry?>? corrected = useAutoCorrection ? [] : null;
        string report = ValidateData(data, corrected);
        if (report.Length > 0)
        {
            Log.Error("SubtitleData supplied is malformed or has invalid values. Please review your data!\n"
                + $"Errors found:\n{report}");
            if (!useAutoCorrection) return;
        }
        subtitleData = corrected ?? data;
    }

    /// <returns>All that is said at this time; empty for nothing.</returns>
    public string GetTextAt(double time) => string.Join(Break, TextsAt(time));

    public void UpdateText(double time)
    {
        if (TextOutput is null && TextOutputPlain is null)
        {
            Log.Warning("There is no text output object assigned to this component!");
            return;
        }
        // Each by itself, as no text has two keys.
        TextOutput?.Text = string.Join(Break, TextsAt(time).Select(static text => LocalizationManager.Text(text)));
        TextOutputPlain?.Text = GetTextAt(time);
    }

    /// <summary>Looks for entries that are missing, lie before the start or come in the wrong order.</summary>
    /// <param name="corrected">Takes the entries as they should be. Without it, the check ends at the first wrong order.</param>
    /// <returns>All faults, each in a line; empty for none.</returns>
    public static string ValidateData(IReadOnlyList<SubtitleEntry?> data, List<SubtitleEntry?>? corrected)
    {
        var report = new StringBuilder();
        double timeBefore = 0;
        for (int i = 0; i < data.Count; i++)
        {
            var entry = Repair(data[i], i, Tell);
            bool isTooEarly = i > 0 && timeBefore > entry.Time;
            if (isTooEarly) Tell($"Data at {i},time={entry.Time} should be >= data at {i - 1},time={timeBefore}");
            if (isTooEarly && corrected is null) break;
            timeBefore = entry.Time;
            if (isTooEarly) corrected!.Insert(corrected.FindLastIndex(other => other!.Time <= entry.Time) + 1, entry);
            else corrected?.Add(entry);
        }
        return report.ToString();

        void Tell(FormattableString fault) => report.Append(fault.ToString(CultureInfo.InvariantCulture)).Append('\n');
    }

    static SubtitleEntry Repair(SubtitleEntry? written, int index, Action<FormattableString> tell)
    {
        if (written is null) tell($"Data at {index} is null! Please remove that from your data.");
        var entry = written is null ? new() : new SubtitleEntry(written);
        if (entry.Time < 0)
        {
            tell($"Data at {index} has invalid time {entry.Time}! Only time in positive numbers are allowed.");
            entry.Time = 0;
        }
        if (entry.Duration < 0)
        {
            tell($"Data at {index} has invalid duration {entry.Duration}! Only time in positive numbers are allowed.");
            entry.Duration = 0;
        }
        if (entry.Text is null)
        {
            tell($"Data at {index} has null text! Did you forget to put in the text?");
            entry.Text = "";
        }
        return entry;
    }

    IEnumerable<string> TextsAt(double time) =>
        from entry in subtitleData ?? []
        where entry?.IsWithinTime(time) == true && entry.Text.Length > 0
        select entry.Text;
}
