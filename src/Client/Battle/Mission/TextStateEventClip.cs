namespace Vorsk.Client;

/// <summary>Writes a text into the bound label; it stays until another clip of the track writes its own.</summary>
public sealed class TextStateEventClip : TimelineClip
{
    /// <summary>The text or its key.</summary>
    public string InputText { get; set; } = "";

    protected override void Play(Timeline timeline, TimelineTrack track, float time)
    {
        if (track.Bound.IfAlive()?.Get<Label>() is { } label) label.Text = Interface.Current.Translate(InputText);
    }
}
