namespace Core;

/// <summary>Shows one of its objects at a time, such as an instruction and then the praise for it.</summary>
public class InstructionArray : InterfaceComponent
{
    int currentIndex = -1;

    public List<SceneObject> Sequence { get; set; } = [];

    public int GetIndex() => currentIndex;

    /// <summary>An object that isn't there changes nothing.</summary>
    public void SetIndex(int index)
    {
        if (index < 0 || index >= Sequence.Count) return;
        if (currentIndex >= 0) Sequence[currentIndex].ActiveSelf = false;
        currentIndex = index;
        Sequence[index].ActiveSelf = true;
    }

    protected override void Started()
    {
        if (Sequence.Count == 0) Log.Warning("The sequence is empty.");
        for (int i = 0; i < Sequence.Count; i++)
            if (i != currentIndex) Sequence[i].ActiveSelf = false;
    }
}
