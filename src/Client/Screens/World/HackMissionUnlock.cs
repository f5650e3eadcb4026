namespace Vorsk.Client;

/// <summary>Something that is there only once the player has come far enough in the story.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class HackMissionUnlock : InterfaceComponent
{
    /// <summary>The step of the story that the player must stand at, from 1.</summary>
    public int ProgressionValue { get; set; } = 1;

    public void CheckUnlock() =>
        Object.ActiveSelf = SingleInstances.Get<Preferences>().GetInt(WorldProgressionPanel.Stored, 1) >= ProgressionValue;

    protected override void Created() => CheckUnlock();
}
