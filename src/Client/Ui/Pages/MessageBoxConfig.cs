namespace Core.UI;

/// <summary>The keys of the pages that message boxes are made from.</summary>
[Authored]
public sealed class MessageBoxConfig
{
    public string OneButtonMessageBox { get; set; } = "";
    public string TwoButtonMessageBox { get; set; } = "";
    public string ThreeButtonMessageBox { get; set; } = "";
    public string OneButtonOneCancelMessageBox { get; set; } = "";

    /// <summary>Whether the boxes of a layer are shown one after the other.</summary>
    public bool QueueMessageBoxes { get; set; } = true;
}
