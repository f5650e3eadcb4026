namespace Vorsk.Client;

/// <summary>Shows how far a skill has come as the filled part of an image.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class SkillProgressIndicator : Component
{
    [Child] readonly Image indicatorImage = null!;

    /// <param name="progress">From 0 to 1.</param>
    public void SetProgressOfIndicator(float progress) => indicatorImage.FillAmount = progress;
}
