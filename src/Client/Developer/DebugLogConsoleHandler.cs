/*
 * Draws the log as one label laid over a scrollable area that is as high as all the lines together
 * would be. Each LateUpdate runs Draw, which fetches a new list from LogMemory only when its
 * version or one of the three switches has changed, then works out from the scroll position which
 * lines to put in the label. The background switch makes the page pale and lets presses through.
 */
using System.Numerics;

namespace Core.UI;

/// <summary>Shows the log. Only the lines in sight are drawn, once a frame at most, however fast others come.</summary>
public sealed class DebugLogConsoleHandler : GamePage
{
    /// <summary>Of what lets the game shine through.</summary>
    const float Pale = 0.5f;

    [Child] readonly CanvasGroup backgroundRunningObj = null!;
    [Child] readonly Toggle infoEnabled = null!;
    [Child] readonly Toggle warningEnabled = null!;
    [Child] readonly Toggle errorEnabled = null!;
    [Child] readonly Toggle isLocked = null!;
    [Child] readonly Toggle background = null!;
    [Child] readonly ScrollView scrollRect = null!;
    [Child("ScrollRect/Content/Label")] readonly Label label = null!;
    readonly LogMemory memory = SingleInstances.Get<LogMemory>();
    /// <summary>
    /// The copy that the last Find returned; it stays in use until the version or a switch differs.
    /// </summary>
    List<LogData> lines = [];
    (int Version, bool Info, bool Warning, bool Error) found = (-1, false, false, false);

    /// <summary>Pale, with the game in reach behind it.</summary>
    public bool IsInBackground { get => background.IsOn; set => background.IsOn = value; }

    public void OnClear() => memory.Clear();

    protected override void Enter(object? kept) => background.Changed += RunInBackground;

    protected override void LateUpdate() => LogMemory.Unheard(Draw);

    /// <summary>
    /// The order matters: the content gets its size before the scroll position is set, and that is
    /// set before the first line is worked out from it.
    /// </summary>
    void Draw()
    {
        // The version is read before Find, so a line that arrives in between makes the next frame
        // search again instead of being missed.
        var wanted = (memory.Version, infoEnabled.IsOn, warningEnabled.IsOn, errorEnabled.IsOn);
        if (found != wanted) lines = memory.Find(IsWanted);
        found = wanted;
        var content = scrollRect.Content!;
        float line = label.Size * label.LineHeight;
        content.SetSize(new(Math.Max(scrollRect.Rect.Width, label.LineSize.Width), lines.Count * line));
        if (isLocked.IsOn) scrollRect.NormalizedPosition = Vector2.Zero;
        int first = Math.Clamp((int)(content.AnchoredPosition.Y / line), 0, lines.Count);
        label.Rect.AnchoredPosition = label.Rect.AnchoredPosition with { Y = -first * line };
        var inSight = lines.Skip(first).Take((int)(scrollRect.Rect.Height / line) + 2);
        // An entry with line breaks would take several rows and spoil the reckoning by line
        // height, so each is put on one.
        string text = string.Join('\n', inSight.Select(static line => $"{line}".ReplaceLineEndings(" ")));
        label.Text = text.Length > 0 ? text : " ";
    }

    /// <summary>
    /// Assert and Exception have no switch of their own and follow the one for errors.
    /// </summary>
    bool IsWanted(LogData line) =>
        line.Type switch { LogType.Log => infoEnabled.IsOn, LogType.Warning => warningEnabled.IsOn, _ => errorEnabled.IsOn };

    /// <summary>The game is played behind it, and presses go there.</summary>
    void RunInBackground(bool on) =>
        (backgroundRunningObj.Interactable, backgroundRunningObj.BlocksPointer, backgroundRunningObj.Alpha) =
            (!on, !on, on ? Pale : 1);
}
